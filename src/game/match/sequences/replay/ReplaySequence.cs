using System.Collections;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.selection.input;
using vantrel.match.start;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.selection;

namespace vantrel.match.sequences.replay;

/// <summary>
/// What has happened is shown once more, from how the board looked before. It leads to how the match is now, so that whatever the
/// player doesn't want to see is only passed over.
/// </summary>
[method: SequenceCommandConstructor(ZuzizudaRules.Replay)]
public sealed class ReplaySequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    protected override IEnumerator executeSequence()
    {
        Finder.TryFind(out ReplayState? state);
        Finder.TryFind(out PlaymatInput? input);
        var selection = Selection.Get();
        var offer = selection.CurrentOffer;

        if (state.Exists())
        {
            state.Begin();
        }

        allowInput(input, false);

        try
        {
            foreach (var part in Sequence)
            {
                // A new question is more important.
                var isOver = (state.Exists() && state.Canceled) || selection.CurrentOffer != offer;

                if (isOver && part is not InitializeGameState)
                {
                    passOver(part);
                    continue;
                }

                while (part.MoveNextOrLog())
                {
                    yield return part.Current;
                }
            }
        }
        finally
        {
            // Nobody will show the deaths of those who were passed over.
            if (Finder.TryFind(out DeathPredictor? deaths))
            {
                deaths.ReconcileAll();
            }

            if (state.Exists())
            {
                state.End();
            }

            allowInput(input, true);
        }
    }

    private static void allowInput(PlaymatInput? input, bool isAllowed)
    {
        if (input.Exists())
        {
            input.SetInputAllowed(isAllowed);
        }
    }

    /// <summary>Does what changes the match, and shows nothing of it.</summary>
    private static void passOver(Command part)
    {
        switch (part)
        {
            case SequenceCommand sequence:
                foreach (var inner in sequence.Sequence)
                {
                    passOver(inner);
                }

                break;
            case ActivePlayer or CombatEffectCommand or PushStackDisplay or ModifyStackDisplay or RemoveStackDisplay:
                CommandUtil.Execute(part);
                break;
            default:
                makeLeftOut(part);
                break;
        }
    }
}
