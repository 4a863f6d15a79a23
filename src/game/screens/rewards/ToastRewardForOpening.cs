using vantrel.match.messages;
using vantrel.quests;
using vrk.core.achievements.messages;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Tells on the screen of rewards what an offer is for: the quest that is done, or the wins of the day.</summary>
public sealed class ToastRewardForOpening : Component
{
    private ToastQuestCompletion? quest;

    /// <summary>Shows the wins of the day.</summary>
    [Authored]
    private StreakToaster gameCompletedToastHandler = null!;

    /// <summary>Called for each offer as it is put up.</summary>
    public void InitializeToasterForRewardsDisplay(IHasRewards offer)
    {
        quest?.Stop();
        quest = null;
        gameCompletedToastHandler.Hide();

        switch (offer)
        {
            case VantrelGameCompleted match: gameCompletedToastHandler.Show(match); break;
            case AchievementCompleted { Achievement.AchievementID: var id }:
                quest = new ToastQuestCompletion(id);
                CommandUtil.Execute(quest);
                break;
        }
    }
}
