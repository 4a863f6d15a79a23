using vantrel.match.dialogs;
using vantrel.match.messages;
using vantrel.match.selection;
using vantrel.match.state;
using vrk.core.input.contexts;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using vrk.engine.ui;

namespace vantrel.match.sequences.replay;

/// <summary>Lets the player see once more what has happened since their last answer, as long as they want to.</summary>
public sealed class ReplayState : Component
{
    /// <summary>How long an answer may take before they can ask again, in seconds.</summary>
    private const double patience = 10;

    private readonly ChangingPurpose purpose = new();
    private double asked;
    private bool hasBegun;

    /// <summary>Whether they have asked for it and haven't seen the end yet.</summary>
    public bool Replaying { get; private set; }

    /// <summary>Whether they have seen enough.</summary>
    public bool Canceled { get; private set; }

    /// <summary>Whether what is shown now is past. What comes between the player's wish and that is still new to them.</summary>
    public static bool IsReplaying => Finder.TryFind(out ReplayState? state) && state.hasBegun;

    /// <summary>Nobody looks back in the middle of an answer: it might be lost.</summary>
    private static bool isChoosing =>
        Finder.TryFind(out Selection? selection)
        && (selection.CurrentOffer is MultipleSelectionWithTargetsNode || SelectionUtil.HasPriorSelections(selection.CurrentChoice));

    /// <summary>Behind a dialog there would be nothing to see.</summary>
    private static bool isHidden => Finder.TryFind(out RevealDialogInstantiator? dialogs) && dialogs.RevealIsOpened;

    /// <summary>Asks for it, or ends it. Whoever presses twice to ask doesn't mean to end it.</summary>
    public void Toggle()
    {
        if (purpose.RefuseIfHasty())
        {
            return;
        }

        if (Replaying && (hasBegun || Time.Unscaled - asked < patience))
        {
            Cancel();
        }
        else
        {
            Send();
        }
    }

    /// <summary>
    /// Asks for what has happened since the player's last answer. Whoever only watches gives none, and nobody remembers a match that is
    /// over, even if its end is still to be shown.
    /// </summary>
    public void Send()
    {
        if (!isChoosing && !isHidden && CurrentMatch.Instance is var match && match.Exists()
            && match is { InMatch: true, IsObserving: false, ReceivedMatchEndMessage: false, GameID: { } game })
        {
            (Replaying, Canceled, asked) = (true, false, Time.Unscaled);
            purpose.Change(Consequence.Lasting);
            SessionProvider.Find().Write(new Replay(game, Replay.SinceLastAnswer));
        }
    }

    /// <summary>The player has seen enough, if they look back.</summary>
    public void Cancel() => Canceled = Replaying;

    public void Begin() => (Replaying, hasBegun) = (true, true);

    public void End() => Replaying = hasBegun = Canceled = false;
}
