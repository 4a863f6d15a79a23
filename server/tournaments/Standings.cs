using vantrel.server.cards;
using vantrel.server.matches;

namespace vantrel.server.tournaments;

/// <summary>
/// Who is how good in a tournament. Most are played by the computer: how they stand follows from the tournament and the clock alone, so they
/// rise by themselves and nothing of them is kept.
/// </summary>
internal static class Standings
{
    /// <summary>Nobody has played more than there was time for.</summary>
    private static readonly TimeSpan shortestMatch = TimeSpan.FromMinutes(12);

    /// <summary>The best first. Of equals the computer's players come first, and then whoever entered earlier.</summary>
    /// <param name="held">The tournament.</param>
    /// <param name="table">Has the computer's players.</param>
    /// <param name="now">Until when they have played.</param>
    /// <param name="people">The others, the best first.</param>
    public static IReadOnlyList<TournamentStanding> Of(
        HeldTournament held, TournamentTable table, DateTimeOffset now, IEnumerable<TournamentStanding> people) =>
        [.. computersOf(held, table, now)
            .Concat(people)
            .OrderByDescending(static one => one.Wins)
            .ThenBy(static one => one.Losses)
            .ThenByDescending(static one => one.Tiebreakers)];

    /// <summary>How many of the computer's players are at least as good as a run.</summary>
    public static int CountBetterComputers(HeldTournament held, TournamentTable table, DateTimeOffset now, TournamentRun than) =>
        computersOf(held, table, now).Count(one => one.Wins > than.Wins
            || (one.Wins == than.Wins && (one.Losses < than.Losses || (one.Losses == than.Losses && than.Tiebreakers == 0))));

    /// <summary>From 1; null for somebody who isn't there.</summary>
    public static int? RankOf(IReadOnlyList<TournamentStanding> standings, Guid player)
    {
        for (var i = 0; i < standings.Count; i++)
        {
            if (standings[i].AccountID == player)
            {
                return i + 1;
            }
        }

        return null;
    }

    private static IEnumerable<TournamentStanding> computersOf(HeldTournament held, TournamentTable table, DateTimeOffset now) => table.Players
        .Select((name, i) => playFor(held, table, name, i, now < held.End ? now : held.End))
        .Where(static one => one.Wins + one.Losses > 0);

    private static TournamentStanding playFor(HeldTournament held, TournamentTable table, string name, int number, DateTimeOffset now)
    {
        var id = StableID.Of($"{held.ID} {number}");
        var dice = new Dice(BitConverter.ToUInt64(id.ToByteArray()));
        var (strength, length) = (35 + dice.Roll(40), held.End - held.Start);
        var (moment, wins, losses) = (held.Start + (length * dice.Roll(60) / 100), 0, 0);

        while (!held.Of.IsOver(wins, losses))
        {
            moment += shortestMatch + (length * dice.Roll(8) / 100);

            if (moment > now)
            {
                break;
            }

            // In a league they have to wait for their next matches as well.
            if (held.Of.League is not { } league || wins + losses < league.MatchesBy(held, moment))
            {
                _ = dice.Roll(100) < strength ? wins++ : losses++;
            }
        }

        return new TournamentStanding(id, name, Pictures.Of(table.Portraits[number % table.Portraits.Count]), wins, losses);
    }
}
