/*
 * Starts the shuffle sound and ends in the same step without waiting for it; the message only
 * serves to name the entity in ToString.
 */
using System.Collections;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.sound;

namespace vantrel.match.sequences.moves;

/// <summary>One hears that a deck is shuffled.</summary>
[method: MessageCommandConstructor]
public sealed class Shuffle(Shuffled message) : Command
{
    public override string ToString() => $"Shuffle: {message.EntityID}";

    protected override IEnumerator execute()
    {
        AudioUtil.Play("card/shuffle");
        yield break;
    }
}
