using vantrel.tournaments.data;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tournaments.prizes;

/// <summary>Turns the page between what the wins of a run bring and what ranks do. It goes out of sight for that.</summary>
public sealed class ToggleTournamentPrizeDisplay : Component
{
    private const string hidePage = "HidePage";
    private const string isPaging = "IsPaging";

    [Authored]
    private InstantiateTournamentPrizeList prizeCreator = null!;

    [Authored]
    private Animator animator = null!;

    [Authored]
    private Toggle leaderboardToggle = null!;

    [Authored]
    private Toggle runToggle = null!;

    [Authored]
    private ScrollBar? scrollBar;

    [Authored]
    private Button? doneButton;

    private PrizeType prizeType;

    public void Event_ShowRunPrizes() => turn(runToggle, PrizeType.Run);

    public void Event_ShowLeaderboardPrizes() => turn(leaderboardToggle, PrizeType.Leaderboard);

    /// <summary>The page is out of sight.</summary>
    public void Event_PageHidden()
    {
        prizeCreator.SetPrizeType(prizeType);
        animator.SetBool(hidePage, false);
    }

    /// <summary>For a gamepad's buttons, which do nothing while the page turns.</summary>
    public void Event_ControllerPrizeInput(Toggle toggle)
    {
        if (!animator.GetBool(isPaging) && toggle.ActiveAndEnabled)
        {
            toggle.IsOn = true;
        }
    }

    /// <inheritdoc cref="Event_ControllerPrizeInput"/>
    public void Event_ControllerDone()
    {
        if (!animator.GetBool(isPaging) && doneButton.Exists() && doneButton.ActiveAndEnabled)
        {
            doneButton.OnClick.Invoke();
        }
    }

    public void Event_ResetScrollbarPos()
    {
        if (scrollBar.Exists())
        {
            scrollBar.Value = 1;
        }
    }

    protected override void OnEnabled()
    {
        if (prizeCreator.Model?.HaveRunPrizes == true)
        {
            prizeCreator.SetPrizeType(PrizeType.Run);
            runToggle.SetQuietly(true);
            leaderboardToggle.SetQuietly(false);
        }
    }

    private void turn(Toggle toggle, PrizeType type)
    {
        if (!toggle.IsOn)
        {
            return;
        }

        prizeType = type;

        if (this.GetComponentOrThrow<Group>().Opacity > 0)
        {
            animator.SetBool(hidePage, prizeCreator.CurrentPrizeType != type);
        }
        else
        {
            // It is about to come back, and can't go once more before that.
            prizeCreator.SetPrizeType(type);
        }
    }
}
