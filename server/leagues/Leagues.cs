using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.conversations.leagues;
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

    /// <summary>By this clients know whether the player has played for a ladder in the present season, so that its end brings them something.</summary>
    public static GameAttribute LastPlayed(string ladder, DateTimeOffset time) =>
        new(ladder switch { "Draft" => 400693, "Expedition" => 4008301, _ => 400830 }, time.ToUnixTimeMilliseconds());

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

        // Older servers went by the machine's clock, which was ahead for some.
        foreach (var (ladder, standing) in standings.Where(one => one.Value.Season > season).ToArray())
        {
            standings[ladder] = standing with { Season = season };
        }

        if (standings.Values.Any(standing => standing.Season < season))
        {
            end(account, standings, season);
        }

        return standings;
    });

    /// <summary>All who have a place on the ladder in a season, by the names that others know them by.</summary>
    public static IEnumerable<Contender> Contenders(Database database, string ladder, int season) => database.Read(
        """
        SELECT accounts.id, name.value, notes.value, bounty.value FROM notes
        JOIN accounts ON accounts.number = notes.account AND accounts.username <> 'closed ' || accounts.id
        JOIN attributes AS name ON name.account = notes.account AND name.key = ?
        LEFT JOIN attributes AS bounty ON bounty.account = notes.account AND bounty.key = ?
        WHERE notes.name = ?
        """,
        row => contender(
            row.ID(0),
            row.Thing<string>(1),
            row.Thing<Dictionary<string, Standing>>(2).GetValueOrDefault(ladder),
            season,
            row.TextOrNone(3) == "true"),
        AccountAttributes.ScreenName,
        AccountAttributes.HasBounty,
        note).OfType<Contender>();

    /// <returns>None without a place on the ladder.</returns>
    public static Contender? ContenderOf(Account account, string ladder, int season) => contender(
        account.ID,
        account.Read<string>(AccountAttributes.ScreenName),
        account.Note<Dictionary<string, Standing>>(note)?.GetValueOrDefault(ladder),
        season,
        account.Read<bool>(AccountAttributes.HasBounty));

    public static void Set(Account account, string league, Standing standing)
    {
        var standings = account.Note<Dictionary<string, Standing>>(note) ?? [];
        standings[league] = standing;
        account.SetNote(note, standings);
    }

    /// <summary>Counts a match for the ladder.</summary>
    public void Count(Played played, string league, VantrelGameCompleted told)
    {
        var (account, standings) = (played.Account, StandingsOf(played.Account));
        var before = standings.GetValueOrDefault(league) ?? new Standing { Season = SeasonOf(account), IsIdle = true };
        var standing = before.Next(played.HasWon, played.Result.Winner is null, Ladder) with { IsIdle = before.IsIdle && !played.Counts };
        standings[league] = standing;
        account.SetNote(note, standings);
        server.Notices.Send(account, new LeagueRank(played.Game.ID, league, LeagueInfo.Of(standing)));
        server.Achievements.Reach(account, Reached.RankedPoints, standing.Score, told);
    }

    private static Contender? contender(Guid id, string? name, Standing? standing, int season, bool hasBounty) =>
        standing is { IsPlaced: true } && standing.Season >= season ? new Contender(id, name ?? "", standing.Score) { HasBounty = hasBounty } : null;

    private void end(Account account, Dictionary<string, Standing> standings, int season)
    {
        var offers = new List<Offer>();

        foreach (var (name, standing) in standings.Where(static one => one.Value.IsIdle).ToArray())
        {
            standings[name] = standing with { Season = season };
        }

        var over = standings.Where(one => one.Value.Season < season).ToArray();

        foreach (var (name, standing) in over)
        {
            if (standing.IsPlaced)
            {
                var league = Ladder.LeagueOf(standing.Score);
                offers.Add(new LeagueSeasonComplete(name, standing.Score, league.Name, league.Draw(server.Cards.Set, server.Chance)));
            }

            standings[name] = standing.Begin(season, Ladder);
        }

        account.SetNote(note, standings);

        // They may be there just then.
        server.Registry.Tell(account, LeagueRanks.Of(standings, Ladder));

        if (offers.Count > 0)
        {
            // One reset, however many seasons the player was away.
            server.Rewards.Grant(account, $"season {over.Max(static one => one.Value.Season)}", offers, () => server.Notices.Send(
                account,
                new GroupedLeagueSeasonReset([.. over.Where(static one => one.Value.IsPlaced)
                    .Select(one => new LeagueSeasonReset(one.Key, standings[one.Key].Score))])));
        }
    }
}
