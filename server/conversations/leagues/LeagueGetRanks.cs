using vantrel.server.accounts;
using vantrel.server.leagues;
using vantrel.server.sessions;

namespace vantrel.server.conversations.leagues;

/// <summary>Asks for the ladders, and how the player stands on them.</summary>
internal sealed class LeagueGetRanks : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(LeagueRanks.Of(session.Server.Leagues.StandingsOf(account), session.Server.Leagues.Ladder));
}

/// <param name="LeaguesData">The steps of each, with the score at which they begin.</param>
internal sealed record LeagueRanks(Dictionary<string, LeagueInfo> LeaguesInfo, Dictionary<string, object[][]> LeaguesData)
{
    private static readonly string[] all = ["Constructed", "Draft", "Forge", "Gauntlet", "Expedition"];

    public static LeagueRanks Of(IReadOnlyDictionary<string, Standing> standings, Ladder ladder)
    {
        object[][] steps = [.. ladder.Steps.Select(static step => new object[] { step.Name, step.Score })];
        return new LeagueRanks(
            all.ToDictionary(static name => name, name => LeagueInfo.Of(standings.GetValueOrDefault(name))),
            all.ToDictionary(static name => name, _ => steps));
    }
}
