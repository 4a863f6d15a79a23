/*
 * Takes dying cards out of play: for each RemoveFromPlay whose card is found, it waits for the
 * burn, then for PlayEntomb, and only then runs the part itself. Other parts simply run in their
 * order, as do all of them if there is no DeathPredictor.
 */
using System.Collections;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>Cards leave play. Each burns where it stands, unless a blow has seen to that, and appears again only in its new place.</summary>
[method: SequenceCommandConstructor("Death")]
public sealed class Death(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        Finder.TryFind(out DeathPredictor? deaths);
        List<EntityComponent> dead = [];

        try
        {
            foreach (var part in Sequence)
            {
                if (deaths.Exists() && AnimationMatchData.Find().Entities?.Find((part as RemoveFromPlay)?.RemovedEntity) is { } card)
                {
                    // Added before the first wait, so that a stop in the middle of the burn still
                    // reconciles this card.
                    dead.Add(card);
                    yield return deaths.BurnOut(card);

                    foreach (var step in new PlayEntomb(card))
                    {
                        yield return step;
                    }
                }

                while (part.MoveNextOrLog())
                {
                    yield return part.Current;
                }
            }
        }
        finally
        {
            // The list has entries only if the predictor was found, so deaths can't be null when
            // the lambda runs.
            dead.ForEach(card => deaths!.ReconcileDeath(card));
        }
    }
}
