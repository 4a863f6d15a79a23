using System.Reflection;

namespace vrk.core.match.commands;

/// <summary>Knows the command that presents each named sequence of a match.</summary>
public static class SequenceCommands
{
    private static readonly Dictionary<string, ConstructorInvoker> transLookup = [];

    /// <summary>The first constructor for a name stays. What is wrong with one is logged.</summary>
    public static void AddConstructor(Type type, ConstructorInfo constructor, SequenceCommandConstructorAttribute marker)
    {
        if (transLookup.ContainsKey(marker.Name))
        {
            Log.Error($"Duplicate SequenceCommandConstructor found for {marker.Name} for type {type.FullName}");
        }
        else if (constructor.GetParameters() is { Length: not 3 } parameters)
        {
            Log.Error($"Incorrect number of parameters in {type}: {parameters.Length} expecting 3");
        }
        else
        {
            transLookup.Add(marker.Name, ConstructorInvoker.Create(constructor));
        }
    }

    /// <summary>Makes the command for a sequence.</summary>
    /// <returns>Null if its name has none.</returns>
    public static SequenceCommand? Create(SequenceID id, string name, IReadOnlyList<Command> children) =>
        transLookup.TryGetValue(name, out var constructor) ? (SequenceCommand)constructor.Invoke(id, name, children) : null;
}
