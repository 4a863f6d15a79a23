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
        session.Send(new VantrelLeagueInfo(
            season.Number,
            season.Start.ToUnixTimeMilliseconds(),
            season.End.ToUnixTimeMilliseconds(),
            leagues.ToDictionary(
                static league => league.Name, static league => new RankRewardConfiguration(league.Packs, [.. league.Cards.Select(static card => $"{card}")]))));
    }
}

/// <param name="Start">In milliseconds since 1970, like the end.</param>
internal sealed record VantrelLeagueInfo(int Season, long Start, long End, Dictionary<string, RankRewardConfiguration> RewardConfiguration);

/// <param name="Packs">Of the newest set.</param>
/// <param name="Rarities">Those of the premium cards.</param>
internal sealed record RankRewardConfiguration(int Packs, IReadOnlyList<string> Rarities);
