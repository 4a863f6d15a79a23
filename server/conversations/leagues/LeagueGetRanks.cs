using vantrel.server.accounts;
using vantrel.server.leagues;
using vantrel.server.sessions;

namespace vantrel.server.conversations.leagues;

/// <summary>Asks for the ladders, and how the player stands on them.</summary>
internal sealed class LeagueGetRanks : Request
{
    private static readonly string[] all = ["Constructed", "Draft", "Forge", "Gauntlet", "Expedition"];

    protected override void Answer(Session session, Account account)
    {
        var standings = session.Server.Leagues.StandingsOf(account);
        object[][] steps = [.. session.Server.Leagues.Ladder.Steps.Select(static step => new object[] { step.Name, step.Score })];
        session.Send(new LeagueRanks(
            all.ToDictionary(static name => name, name => LeagueInfo.Of(standings.GetValueOrDefault(name))),
            all.ToDictionary(static name => name, _ => steps)));
    }
}

/// <param name="LeaguesData">The steps of each, with the score at which they begin.</param>
internal sealed record LeagueRanks(Dictionary<string, LeagueInfo> LeaguesInfo, Dictionary<string, object[][]> LeaguesData);
