using vantrel.server.accounts;
using vantrel.server.leagues;
using vantrel.server.sessions;

namespace vantrel.server.conversations.leagues;

/// <summary>Asks how long the season lasts and what it brings.</summary>
internal sealed class VantrelRequestLeagueInfo : Request
{
    protected override void Answer(Session session, Account account)
    {
        var (season, leagues) = (Season.Of(session.Server.Calendar.NowFor(account)), session.Server.Leagues.Ladder.Leagues);
        var rewards = leagues.ToDictionary(static league => league.Name, static league => new RankRewardConfiguration(league.Packs, league.Rarities));

        // Whoever has no rank yet gets what the lowest league brings.
        rewards["InPlacement"] = rewards[leagues[0].Name];
        session.Send(new VantrelLeagueInfo(season.Number, season.Start.ToUnixTimeMilliseconds(), season.End.ToUnixTimeMilliseconds(), rewards));
    }
}

/// <param name="Start">In milliseconds since 1970, like the end.</param>
internal sealed record VantrelLeagueInfo(int Season, long Start, long End, Dictionary<string, RankRewardConfiguration> RewardConfiguration);

/// <param name="Rarities">Those of the premium cards.</param>
internal sealed record RankRewardConfiguration(int Packs, IReadOnlyList<string> Rarities);
