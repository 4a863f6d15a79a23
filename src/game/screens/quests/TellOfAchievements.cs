using vantrel.cards.archetypes;
using vantrel.navigation;
using vrk.core.achievements;
using vrk.core.achievements.messages;

namespace vantrel.quests;

/// <summary>Tells the player of what they achieve elsewhere than in a match, such as by opening a pack. A match tells of its own at its end.</summary>
public sealed class TellOfAchievements : Component
{
    private SessionProvider session = null!;

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        session.AddListener<AchievementCompleted>(tell);
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<AchievementCompleted>(tell);
        }
    }

    /// <summary>Quests have no points. Their rewards are shown on a screen of their own.</summary>
    private static void tell(AchievementCompleted message)
    {
        if (AchievementStatuses.Find().Initialized
            && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat
            && message.Achievement.Attributes.GetAttribute(VantrelAttributes.AchievementPoints).Value is not null)
        {
            CommandUtil.Execute(new ToastQuestCompletion(message.Achievement.AchievementID));
        }
    }
}
