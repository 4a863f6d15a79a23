using vantrel.server.accounts;
using vantrel.server.quests;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks for all goals. Clients know no others afterwards, so every quest is among them that can ever be given.</summary>
internal sealed class GetAchievements : Request
{
    protected override void Answer(Session session, Account account)
    {
        var held = Quests.LogOf(account).Held;
        session.Send(new ListAchievements([.. session.Server.Content.Get<Goals>().Quests.Select(goal => new AchievementProgress(goal.AsAchievement, held.GetValueOrDefault(goal.ID), goal.Needed))]));
    }
}

internal sealed record ListAchievements(AchievementProgress[] Achievements);
