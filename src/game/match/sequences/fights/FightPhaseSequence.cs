/*
 * Runs the parts of a fight phase in order, but starts each FightSequence as a task of its own and
 * waits only while that fight is Blocking, so flights back overlap with the next attack. The phase
 * button shows its combat text from the start until all fights have ended or the phase is stopped.
 */
using System.Collections;
using vantrel.match.flow;
using vantrel.match.hud;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>All attackers strike. The next one starts at the blow of the one before.</summary>
[method: SequenceCommandConstructor("FightPhase")]
public sealed class FightPhaseSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        var fights = new List<StepTask>();
        showOnButton(isFighting: true);

        try
        {
            foreach (var part in Sequence)
            {
                if (part is FightSequence fight)
                {
                    var running = CommandUtil.Execute(fight);
                    fights.Add(running);

                    // FightSequence clears Blocking after a hit unless its attacker is
                    // multiblocked. A fight without any hit never clears it, so IsEnded has to end
                    // the wait as well.
                    while (fight.Blocking && !running.IsEnded)
                    {
                        yield return null;
                    }
                }
                else
                {
                    while (part.MoveNextOrLog())
                    {
                        yield return part.Current;
                    }
                }
            }

            foreach (var fight in fights)
            {
                while (!fight.IsEnded)
                {
                    yield return null;
                }
            }
        }
        finally
        {
            // After an early stop the fights would otherwise play on, since they run as separate
            // tasks.
            fights.ForEach(static fight => fight.Stop());
            showOnButton(isFighting: false);
        }
    }

    private static void showOnButton(bool isFighting)
    {
        if (Finder.TryFind(out PlaymatUIController? board))
        {
            board.PhaseButton.CombatTextOverride = isFighting;
        }
    }
}
