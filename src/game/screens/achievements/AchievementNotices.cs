using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.achievements.messages;

namespace vantrel.achievements;

/// <summary>Tells the player at once of what they reach on other screens than the board. What a match brings is told with its result.</summary>
public sealed class AchievementNotices : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session) => session.AddListener<AchievementCompleted>(tell);

    private static void tell(AchievementCompleted reached)
    {
        if (reached.Achievement.Attributes.GetAttribute(VantrelAttributes.AchievementPoints).Value is not null && !Finder.FindOrThrow<CurrentMatch>().IsOnBoard)
        {
            CommandUtil.Execute(new ToastAchievement(reached.Achievement.AchievementID));
        }
    }
}
