using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.rewards;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.leagues;

/// <summary>How players stand, by what they play: "Constructed", "Draft" and "Expedition". The other two ladders of clients stay empty.</summary>
internal sealed class Leagues(LocalServer server)
{
    public static readonly string[] Played = ["Constructed", "Draft", "Expedition"];

    private const string note = "standings";

    public Ladder Ladder => server.Content.Get<Ladder>();

    public Boards Boards { get; } = new(server);

    /// <summary>Seasons are months.</summary>
    public int SeasonOf(Account account) => Season.Of(server.Calendar.NowFor(account)).Number;

    /// <summary>The ladder for which a match counts; none for most.</summary>
    public static string? LadderFor(Purpose purpose, string mode) => (purpose.Feature, mode) switch
    {
        ("Draft", _) => "Draft",
        ("Versus", Game.Ranked) => "Constructed",
        ("Versus", Game.Expedition) => "Expedition",
        _ => null,
    };

    /// <summary>What others see of a standing; none if there is nothing to see.</summary>
    public Rank? RankOf(Account account, string? ladder)
    {
        if (ladder is null || account.Note<Dictionary<string, Standing>>(note)?.GetValueOrDefault(ladder) is not { IsPlaced: true } standing)
        {
            return null;
        }

        var (step, _) = Ladder.Steps.Last(one => one.Score <= standing.Score);
        return step is [.. var league, >= '1' and <= '9' and var number] ? new Rank(ladder, league, number - '0') : new Rank(ladder, step, 0);
    }

    /// <summary>Those of the present season. One that is over brings its prizes now, whenever that is.</summary>
    public Dictionary<string, Standing> StandingsOf(Account account) => account.Database.Together(() =>
    {
        var (standings, season) = (account.Note<Dictionary<string, Standing>>(note) ?? [], SeasonOf(account));

        if (standings.Values.Any(standing => standing.Season < season))
        {
            end(account, standings, season);
        }

        return standings;
    });

    /// <summary>Those of all who have ever played for a rank, by the names that others know them by.</summary>
    public static IEnumerable<(Guid ID, string Name, Dictionary<string, Standing> Standings)> All(Database database) => database.Read(
        """
        SELECT accounts.id, attributes.value, notes.value FROM notes
        JOIN accounts ON accounts.number = notes.account AND accounts.username NOT LIKE 'closed %'
        JOIN attributes ON attributes.account = notes.account AND attributes.key = ?
        WHERE notes.name = ?
        """,
        static row => (row.ID(0), JsonSerializer.Deserialize<string>(row.Text(1)) ?? "", JsonSerializer.Deserialize<Dictionary<string, Standing>>(row.Text(2), Json.Options) ?? []),
        AccountAttributes.ScreenName,
        note);

    public static void Set(Account account, string league, Standing standing)
    {
        var standings = account.Note<Dictionary<string, Standing>>(note) ?? [];
        standings[league] = standing;
        account.SetNote(note, standings);
    }

    /// <summary>Counts a match for the ladder.</summary>
    public void Count(Played played, string league, VantrelGameCompleted told)
    {
        var account = played.Account;
        var standing = (StandingsOf(account).GetValueOrDefault(league) ?? new Standing { Season = SeasonOf(account) })
            .Next(played.HasWon, played.Result.Winner is null, Ladder);
        Set(account, league, standing);
        server.Notices.Send(account, new LeagueRank(played.Game.ID, league, LeagueInfo.Of(standing)));
        server.Achievements.Reach(account, Reached.RankedPoints, standing.Score, told);
    }

    private void end(Account account, Dictionary<string, Standing> standings, int season)
    {
        var offers = new List<IOffer>();
        var last = standings.Values.Max(standing => standing.Season);

        foreach (var (name, standing) in standings.ToArray())
        {
            if (standing.IsPlaced)
            {
                var league = Ladder.LeagueOf(standing.Score);
                offers.Add(new LeagueSeasonComplete(name, standing.Score, league.Name, [.. league.Prizes.Select(static prize => prize.Draw())]));
            }

            standings[name] = standing.Begin(season, Ladder);
        }

        account.SetNote(note, standings);

        if (offers.Count > 0)
        {
            // One reset, however many seasons the player was away.
            server.Rewards.Grant(account, $"season {last}", offers, () => server.Notices.Send(
                account,
                new GroupedLeagueSeasonReset([.. standings.Where(static one => one.Value.IsPlaced).Select(static one => new LeagueSeasonReset(one.Key, one.Value.Score))])));
        }
    }
}
