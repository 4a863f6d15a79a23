using System.Collections;
using vantrel.achievements;
using vantrel.demoMode;
using vantrel.leagues;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.profile.colors;
using vantrel.quests;

namespace vantrel.ways;

/// <summary>Shows over the board what came of a match, once the player has seen how it ended. They can go on at any time.</summary>
public sealed class VantrelGameCompletedCommand(VantrelGameCompleted message) : Command
{
    protected override IEnumerator execute()
    {
        // However it ended, and whoever leaves before they see it.
        DemoMode.AutoPopRegistration |= DemoMode.Activated;

        var match = Finder.FindOrThrow<CurrentMatch>();

        while (match.InMatch)
        {
            yield return null;
        }

        if (match.IsObserving || match.GameID != message.GameID || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat)
        {
            yield break;
        }

        foreach (var news in listNews())
        {
            CommandUtil.Execute(news);
        }
    }

    /// <summary>All are begun at once, so each waits for its turn where it is shown. What has nothing to show ends at once.</summary>
    private IEnumerable<Command> listNews()
    {
        yield return new ShowRankUp(message.GameID!);

        if (message.ColorProgressionDiff is { } colors)
        {
            yield return new ShowColorProgressionToast(colors);
        }

        if (message.WeeklyCardDelta is { } card)
        {
            WeeklyCardProvider.Find().UpdateWeeklyCard(card);
        }

        foreach (var delta in message.AchievementDeltas)
        {
            if (delta is { DeltaType: AchievementDeltaType.QuestProgressed or AchievementDeltaType.QuestCompleted, AchievementID: { } quest })
            {
                yield return new ToastQuestCompletion(quest);
            }
            else if (delta is { DeltaType: AchievementDeltaType.AchievementComplete, AchievementID: { } achievement })
            {
                yield return new ToastAchievement(achievement);
            }
        }
    }
}
