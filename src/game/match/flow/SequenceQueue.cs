using vantrel.match.messages;
using vrk.core.match.messages;
using vrk.core.match.sequences;

namespace vantrel.match.flow;

/// <summary>Turns what the server tells into commands that show it.</summary>
public sealed class SequenceQueue(MatchCommandQueue commandQueue)
{
    private readonly SequenceParser sequenceParser = new();
    private Command? blocker;

    /// <summary>Whether the player has to see something first before they can choose.</summary>
    public bool Blocking => blocker is { Completed: false } && commandQueue.Contains(blocker);

    /// <exception cref="InvalidOperationException">The message can't come here.</exception>
    public void Enqueue(IGameMessage message)
    {
        var told = message switch
        {
            SequenceMessage sequenced => sequenced,
            VantrelGameCompleted => null,
            GameMessage bare and (StartSequence or StoppedObserving) => new SequenceMessage { Msg = bare },
            _ => throw new InvalidOperationException($"Expected a SequenceMessage but got a {message.GetType()} instead."),
        };

        if (told is null || !sequenceParser.Enqueue(told, out var element))
        {
            return;
        }

        var command = SequenceCommandFactory.GetCommand(element.Value);
        var isBlocker = ZuzizudaRules.IsBlocker(element.Value);
        commandQueue.Enqueue(command);
        blocker = isBlocker ? command : blocker;
    }
}
