using vantrel.prefabs;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.sequences;

namespace vantrel.match.flow;

/// <summary>
/// Makes the command that shows what the server tells: for a sequence that of its name, with those of its parts. One whose name has none
/// becomes part of the sequence around it.
/// </summary>
public static class SequenceCommandFactory
{
    private const string nameOfSingle = "Generic";

    private static readonly SequenceID noSequence = new(Guid.Empty);

    /// <summary>What has no command, or can't have one, is left out. It never fails, since a part that is missing would stop the match.</summary>
    public static ContextSequenceCommand GetCommand(SequenceElement element)
    {
        var sequence = element.Sequence;
        var parts = new List<Command>(sequence?.Elements.Count ?? 1);

        if (sequence is null)
        {
            addMessage(parts, element);
        }
        else
        {
            addParts(parts, sequence);
        }

        var command = (sequence is null ? null : find(sequence, parts))
            ?? new ContextSequenceSerialSequence(sequence?.ID ?? noSequence, sequence?.Name ?? nameOfSingle, parts) { Attributes = sequence?.Attributes };
        command.SetContext(new PrefabContext([]));
        return command;
    }

    private static void addParts(List<Command> parts, MatchSequence sequence)
    {
        foreach (var element in sequence.Elements)
        {
            if (element.Sequence is not { } inner)
            {
                addMessage(parts, element);
                continue;
            }

            var partsOfInner = new List<Command>(inner.Elements.Count);
            addParts(partsOfInner, inner);

            if (find(inner, partsOfInner) is { } command)
            {
                parts.Add(command);
            }
            else
            {
                parts.AddRange(partsOfInner);
            }
        }
    }

    private static void addMessage(List<Command> parts, SequenceElement element)
    {
        if (!ZuzizudaIgnoredMessages.IsIgnored(element.Message) && make(element.Message, MessageCommands.Create, element.Message) is { } command)
        {
            parts.Add(command);
        }
    }

    private static ContextSequenceCommand? find(MatchSequence sequence, List<Command> parts)
    {
        var made = make((sequence, parts), static told => SequenceCommands.Create(told.sequence.ID, told.sequence.Name, told.parts), sequence.Name);

        if (made is not ContextSequenceCommand command)
        {
            return null;
        }

        command.Attributes = sequence.Attributes;
        return command;
    }

    /// <summary>Nothing half-made may stay among the changes for which others wait.</summary>
    private static TCommand? make<T, TCommand>(T told, Func<T, TCommand?> create, object? reason)
        where TCommand : Command
    {
        var changes = TemporallyEnforcedCommandQueue.Find();
        var next = changes.Next;

        try
        {
            return create(told);
        }
        catch (Exception failure)
        {
            Log.Error($"Error translating MessageCommand {reason}");
            Log.Exception(failure);
            changes.RemoveFrom(next);
            return null;
        }
    }
}
