using System.Collections;
using vantrel.animation;
using vantrel.prompts.behaviours;
using vrk.core.ui.prompts;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.tournaments.dialog;

/// <summary>The dialog with a page for the prizes of a tournament and one for its standings.</summary>
public sealed class TournamentModals : Subscriber<EventModalSetupData>
{
    private const string open = "AC_Open";

    /// <summary>Whoever stands beside the pages; nobody in most.</summary>
    [Authored]
    private Animator? character;

    [Authored]
    private TriggeredBlockingAnimation prizes = null!;

    [Authored]
    private TriggeredBlockingAnimation leaderboard = null!;

    /// <summary>Which page is seen; none where other controls flip the pages.</summary>
    [Authored]
    private Toggle? toPrizes;

    [Authored]
    private Toggle? toLeaderboard;

    private bool transitioningModalDisplay;

    public void Event_ShowPrizes() => flip(prizes, leaderboard);

    public void Event_ShowLeaderboards() => flip(leaderboard, prizes);

    public void Event_ClosePrompt()
    {
        setCharacter(false);
        this.GetComponentOrThrow<DismissablePromptBehaviour>().Event_Dismiss();
    }

    protected override void modelChanged()
    {
        setCharacter(true);
        var isPrizes = Model!.State == EventModalSetupData.SetupState.Prizes;

        if (toPrizes.Exists() && toLeaderboard.Exists())
        {
            toPrizes.SetQuietly(isPrizes);
            toLeaderboard.SetQuietly(!isPrizes);
        }

        StartTask(show(isPrizes ? prizes : leaderboard, isPrizes ? leaderboard : prizes, isFirst: true));
    }

    private void setCharacter(bool isThere)
    {
        if (character.Exists())
        {
            character.SetBool(open, isThere);
        }
    }

    private void flip(TriggeredBlockingAnimation page, TriggeredBlockingAnimation other)
    {
        if (!transitioningModalDisplay && !page.Object.ActiveSelf)
        {
            transitioningModalDisplay = true;
            StartTask(show(page, other, isFirst: false));
        }
    }

    private IEnumerator show(TriggeredBlockingAnimation page, TriggeredBlockingAnimation other, bool isFirst)
    {
        this.GetComponentOrThrow<PromptAnims>().CloseAnimation = page;

        if (!isFirst)
        {
            yield return other.TriggerAndBlock();
        }

        other.Object.SetActive(false);
        page.Object.SetActive(true);
        transitioningModalDisplay = false;
    }
}
