using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.quests;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks for all goals. Clients know no others afterwards, so every quest is among them that can ever be given.</summary>
internal sealed class GetAchievements : Request
{
    protected override void Answer(Session session, Account account)
    {
        var (held, reached, content) = (Quests.LogOf(account).Held, Achievements.Of(account), session.Server.Content);
        session.Send(new ListAchievements(
        [
            .. content.Get<Goals>().Quests.Select(goal => new AchievementProgress(goal.AsAchievement, held.GetValueOrDefault(goal.ID), goal.Needed)),
            .. content.Get<Feats>().All.Select(feat => new AchievementProgress(feat.AsAchievement, reached.GetValueOrDefault(feat.ID), feat.Needed)),
        ]));
    }
}

internal sealed record ListAchievements(AchievementProgress[] Achievements);
