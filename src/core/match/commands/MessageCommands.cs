using System.Collections.Concurrent;
using System.Reflection;
using vrk.core.match.messages;

namespace vrk.core.match.commands;

/// <summary>Knows the command that presents each message of a match.</summary>
public static class MessageCommands
{
    private static readonly OrderedDictionary<Type, ConstructorInvoker> transLookup = [];
    private static readonly HashSet<Type> overrides = [];

    /// <summary>What was looked up before, by any game of the program. Null for messages of which there is nothing to show.</summary>
    private static readonly ConcurrentDictionary<Type, ConstructorInvoker?> found = new();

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
        found.Clear();

        if (marker.IsOverride)
        {
            if (!overrides.Add(message))
            {
                Log.Error($"Multiple overrides for MessageCommandConstructorAttribute detected on type {type.FullName} for type {message.FullName}");
            }

            transLookup[message] = ConstructorInvoker.Create(constructor);
        }
        else if (!transLookup.TryAdd(message, ConstructorInvoker.Create(constructor)) && !overrides.Contains(message))
        {
            Log.Error($"Duplicate MessageCommandConstructorAttribute found on {type} for type {message}");
        }
    }

    /// <summary>Makes the command for a message, or for the effect that it carries. Without one of its own it has that of a base class.</summary>
    /// <returns>Null if there is nothing to be shown of it.</returns>
    public static Command? Create(object? message)
    {
        if (message is EffectPlayed played)
        {
            message = played.EffectMessage;

            if (played.EffectMessage is { GameID: null } effect)
            {
                effect.GameID = played.GameID;
            }
        }

        return message is null || find(message) is not { } constructor ? null : (Command)constructor.Invoke(message);
    }

    private static ConstructorInvoker? find(object message) => found.GetOrAdd(
        message.GetType(),
        static type => transLookup.GetValueOrDefault(type) ?? transLookup.FirstOrDefault(known => known.Key.IsAssignableFrom(type)).Value);
}
