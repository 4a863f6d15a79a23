using vantrel.server.cards;
using vantrel.server.matches.state;

namespace vantrel.server.tournaments;

/// <summary>What a league adds to a tournament: it is played in stretches of time, of which each brings packs or an upgrade, and some matches.</summary>
/// <param name="Products">The packs of each stretch.</param>
/// <param name="Matches">In each.</param>
/// <param name="Tiebreakers">How many more matches can be played in each. They only decide between players who are equal otherwise.</param>
internal sealed record League(IReadOnlyList<Guid[]> Products, int Matches, int Tiebreakers)
{
    /// <summary>Between which upgrades the player chooses one for their hero in each stretch; none where there are no heroes.</summary>
    public IReadOnlyList<Guid[]> Upgrades { get; init; } = [];

    /// <summary>Without upgrades that have been taken out of the cards.</summary>
    public League Of(CardSet cards) =>
        this with { Upgrades = [.. Upgrades.Select(choices => Array.FindAll(choices, id => Printings.Of(cards).Find(id) is not null))] };

    /// <summary>Those of a league that is held, in their order.</summary>
    public IReadOnlyList<Interval> IntervalsOf(HeldTournament held)
    {
        var length = (held.End - held.Start) / Products.Count;
        return [.. Products.Select((products, i) => new Interval(
            StableID.Of($"interval {i} of {held.ID}"), held.Start + (length * i), held.Start + (length * (i + 1)), products,
            Upgrades.ElementAtOrDefault(i) ?? []))];
    }

    /// <summary>How many matches can have been played by then.</summary>
    public int MatchesBy(HeldTournament held, DateTimeOffset moment) => Matches * IntervalsOf(held).Count(interval => interval.Start <= moment);

    /// <summary>Whether the player's next match is one of those that only decide between equals.</summary>
    public bool IsTiebreaker(HeldTournament held, TournamentRun run, DateTimeOffset moment) => run.Wins + run.Losses >= MatchesBy(held, moment);

    /// <summary>Whether there is a match left for them by now.</summary>
    public bool HasMatchFor(HeldTournament held, TournamentRun run, DateTimeOffset moment) =>
        !IsTiebreaker(held, run, moment) || TiebreakersPlayed(held, run, moment).Count < Tiebreakers;

    /// <summary>Those of the stretch of time that goes on, and which one that is, from 0.</summary>
    public (int Interval, int Count) TiebreakersPlayed(HeldTournament held, TournamentRun run, DateTimeOffset moment)
    {
        var (i, now) = IntervalsOf(held).Index().Last(interval => interval.Item.Start <= moment);
        return (i, run.Matches.Count(match => match.IsTiebreaker && match.End >= now.Start.ToUnixTimeMilliseconds()));
    }

    /// <summary>Those that have begun and whose packs the player hasn't taken.</summary>
    public IEnumerable<Interval> Owed(HeldTournament held, TournamentRun run, DateTimeOffset moment) =>
        open(held, run, moment).Where(static interval => interval.Products.Length > 0);

    /// <summary>Those that have begun and of which the player hasn't chosen an upgrade.</summary>
    public IEnumerable<Interval> ToChoose(HeldTournament held, TournamentRun run, DateTimeOffset moment) =>
        open(held, run, moment).Where(static interval => interval.Upgrades.Length > 0);

    private IEnumerable<Interval> open(HeldTournament held, TournamentRun run, DateTimeOffset moment) =>
        IntervalsOf(held).Where(interval => run.IsActive && interval.Start <= moment && !run.Intervals.Contains(interval.ID));
}

/// <summary>A stretch of a league's time.</summary>
internal sealed record Interval(Guid ID, DateTimeOffset Start, DateTimeOffset End, Guid[] Products, Guid[] Upgrades);
