using System.Reflection;

namespace vrk.core.match.commands;

/// <summary>Knows the command that presents each message of a match.</summary>
public static class MessageCommands
{
    private static readonly OrderedDictionary<Type, ConstructorInfo> transLookup = [];
    private static readonly HashSet<Type> overrides = [];

    /// <summary>An override wins over others, whichever is found first. What is wrong with a constructor is logged.</summary>
    public static void AddConstructor(Type type, ConstructorInfo constructor, MessageCommandConstructorAttribute marker)
    {
        var parameters = constructor.GetParameters();

        if (parameters.Length != 1)
        {
            Log.Error($"Incorrect number of parameters in {type}: {parameters.Length} expecting 1");
            return;
        }

        var message = parameters[0].ParameterType;

        if (marker.IsOverride)
        {
            if (!overrides.Add(message))
            {
                Log.Error($"Multiple overrides for MessageCommandConstructorAttribute detected on type {type.FullName} for type {message.FullName}");
            }

            transLookup[message] = constructor;
        }
        else if (!transLookup.TryAdd(message, constructor) && !overrides.Contains(message))
        {
            Log.Error($"Duplicate MessageCommandConstructorAttribute found on {type} for type {message}");
        }
    }
}
