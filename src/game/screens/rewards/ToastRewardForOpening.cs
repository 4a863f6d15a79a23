using vantrel.match.messages;
using vantrel.quests;
using vrk.core.achievements.messages;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Tells on the screen of rewards what an offer is for: the quest that is done, or the wins of the day.</summary>
public sealed class ToastRewardForOpening : Component
{
    /// <summary>Shows the wins of the day.</summary>
    [Authored]
    private StreakToaster gameCompletedToastHandler = null!;

    /// <summary>Called for each offer as it is put up.</summary>
    public void InitializeToasterForRewardsDisplay(IHasRewards offer)
    {
        // Also those that the match has brought: one of them tells of the same.
        foreach (var told in CommandRegistry.GetAllCommands().OfType<ToastQuestCompletion>())
        {
            told.Stop();
        }

        gameCompletedToastHandler.Hide();

        switch (offer)
        {
            case VantrelGameCompleted match: gameCompletedToastHandler.Show(match); break;
            case AchievementCompleted { Achievement.AchievementID: var id }: CommandUtil.Execute(new ToastQuestCompletion(id)); break;
        }
    }
}
