/*
 * Walks the start-up classes once and hands each visible one to the registries that its attributes
 * and base class call for. Initialize holds a lock for the whole pass, register sorts a single
 * class, and registerConstructors goes through the constructors of commands.
 */
using System.Reflection;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.protobuf;

namespace vrk.core.startup;

/// <summary>
/// Fills every registry that is keyed by class, from the markers and bases of the program's public classes. It runs once,
/// before the first connection and before any JSON is read.
/// </summary>
public static class ReflectionTypeInitializer
{
    private static readonly Lock pass = new();
    private static bool completed;

    /// <summary>Two classes of one kind with the same simple name are an error: the start must not go on.</summary>
    public static void Initialize()
    {
        // A second caller waits here until the first is through, so it does not return while the
        // registries are half filled.
        lock (pass)
        {
            if (completed)
            {
                return;
            }

            foreach (var type in StartupClasses.All)
            {
                // IsVisible also demands that enclosing types are public, so a public class nested
                // in an internal one is passed over.
                if (type.IsVisible)
                {
                    register(type);
                }
            }

            TypeConversionUtil.AddGuidToTypedIDConversion(typeof(AbilityID), static id => new AbilityID(id));
            TypeConversionUtil.AddGuidToTypedIDConversion(typeof(ArchetypeID), static id => new ArchetypeID(id));
            TypeConversionUtil.AddGuidToTypedIDConversion(typeof(DeckID), static id => new DeckID(id));
            TypeConversionUtil.AddGuidToTypedIDConversion(typeof(WrappedID), static id => new WrappedID(id));
            // Set last: if a registration throws, the flag stays false and a later call repeats
            // the whole pass.
            completed = true;
        }
    }

    private static void register(Type type)
    {
        // A class with both markers is registered as a message only. The checks further down do
        // not depend on this choice.
        if (type.IsDefined(typeof(VrkJsonMessageAttribute), inherit: true))
        {
            VrkModelAnalyzer.RegisterJSONMessage(type);
        }
        else if (type.IsDefined(typeof(TypeHintingAttribute), inherit: true))
        {
            VrkModelAnalyzer.RegisterTypeHintedClass(type);
        }

        if (type.GetCustomAttribute<ProtobufCounterpartAttribute>() is { } counterpart)
        {
            ProtobufProcessor.RegisterProtobufCounterpart(type, counterpart);
        }

        // IsSubclassOf is false for the class itself, so none of the three bases matches its own
        // test.
        if (type.IsSubclassOf(typeof(VrkTypeAnalyzer)))
        {
            VrkModelAnalyzer.RegisterTypeAnalyzer(type);
        }
        else if (type.IsSubclassOf(typeof(VrkTypeTokenizer)))
        {
            VrkModelWalker.RegisterTypeTokenizer(type);
        }
        else if (type.IsSubclassOf(typeof(Command)))
        {
            registerConstructors(type);
        }
    }

    private static void registerConstructors(Type command)
    {
        foreach (var constructor in command.GetConstructors())
        {
            // One constructor may carry several of these markers, each added separately, whereas
            // GetCustomAttribute below throws if it finds more than one.
            foreach (var marker in constructor.GetCustomAttributes<SequenceCommandConstructorAttribute>())
            {
                SequenceCommands.AddConstructor(command, constructor, marker);
            }

            if (constructor.GetCustomAttribute<MessageCommandConstructorAttribute>() is { } message)
            {
                MessageCommands.AddConstructor(command, constructor, message);
            }
        }
    }
}
