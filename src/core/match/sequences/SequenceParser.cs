using System.Diagnostics.CodeAnalysis;
using vrk.core.match.messages;

namespace vrk.core.match.sequences;

/// <summary>Puts together again what the server told as one sequence, with others within it.</summary>
public sealed class SequenceParser
{
    private readonly Stack<MatchSequence> sequences = [];

    /// <summary>Takes the next message. One that can't come here changes nothing.</summary>
    /// <param name="message">The message.</param>
    /// <param name="complete">What has come to its end with it: a whole sequence, or a message outside of all.</param>
    /// <exception cref="InvalidOperationException">It can't come here.</exception>
    public bool Enqueue(SequenceMessage message, [NotNullWhen(true)] out SequenceElement? complete)
    {
        complete = null;

        switch (message.Msg)
        {
            case StopSequence stop:
                if (!sequences.TryPeek(out var open))
                {
                    throw new InvalidOperationException("StopSequence received but no sequences in progress.");
                }

                if (!isSame(open.ID, stop.SequenceID))
                {
                    throw new InvalidOperationException($"Unexpected StopSequence: {message.SequenceID}");
                }

                complete = add(new SequenceElement(null, sequences.Pop()));
                break;
            case StartSequence start:
                sequences.Push(new MatchSequence(start));
                break;
            default:
                if (!isSame(message.SequenceID, null) && !(sequences.TryPeek(out var around) && isSame(around.ID, message.SequenceID)))
                {
                    throw new InvalidOperationException($"SequenceMessage received before StartSequence: {message.SequenceID}");
                }

                complete = add(new SequenceElement(message.Msg));
                break;
        }

        return complete is not null;
    }

    /// <summary>None is as good as an empty one.</summary>
    private static bool isSame(SequenceID? one, SequenceID? other) => idOf(one) == idOf(other);

    private static Guid idOf(SequenceID? id) => id is null ? Guid.Empty : (Guid)id;

    private SequenceElement? add(SequenceElement element)
    {
        if (!sequences.TryPeek(out var around))
        {
            return element;
        }

        around.Elements.Add(element);
        return null;
    }
}
