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

    private TriggeredBlockingAnimation chosen = null!;
    private bool transitioningModalDisplay;

    public void Event_ShowPrizes() => choose(prizes, toPrizes);

    public void Event_ShowLeaderboards() => choose(leaderboard, toLeaderboard);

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

        chosen = isPrizes ? prizes : leaderboard;
        show();
    }

    private void setCharacter(bool isThere)
    {
        if (character.Exists())
        {
            character.SetBool(open, isThere);
        }
    }

    /// <param name="page">What the player wants to see.</param>
    /// <param name="control">Also calls when it goes off.</param>
    private void choose(TriggeredBlockingAnimation page, Toggle? control)
    {
        if (control.Exists() && !control.IsOn)
        {
            return;
        }

        chosen = page;

        if (!transitioningModalDisplay && !page.Object.ActiveSelf)
        {
            transitioningModalDisplay = true;
            StartTask(flip(page == prizes ? leaderboard : prizes));
        }
    }

    /// <summary>While the page goes, the player can change their mind.</summary>
    private IEnumerator flip(TriggeredBlockingAnimation page)
    {
        yield return page.TriggerAndBlock();
        page.Object.SetActive(false);
        show();
        transitioningModalDisplay = false;
    }

    private void show()
    {
        this.GetComponentOrThrow<PromptAnims>().CloseAnimation = chosen;
        chosen.Object.SetActive(true);
    }
}
