using vantrel.server.cards;
using vantrel.server.matches;

namespace vantrel.server.tournaments.live;

/// <summary>Those who play each other in a live round, and how far they have come. It knows no clock but the one that it is told.</summary>
/// <param name="ID">By which clients know it.</param>
/// <param name="Tournament">As it is held that time.</param>
/// <param name="Rules">How it goes.</param>
/// <param name="Players">The best seed first.</param>
internal sealed record Shard(Guid ID, Guid Tournament, LiveRules Rules, IReadOnlyList<Seated> Players)
{
    /// <summary>From the first to the last.</summary>
    public IReadOnlyList<LiveRoundMatch> Matches { get; init; } = [];

    /// <summary>When the next part begins, in milliseconds since 1970.</summary>
    public long NextPart { get; init; }

    /// <summary>When the tournament does, in the same way. All that is played is over by then.</summary>
    public long Disappears { get; init; }

    /// <summary>Whether those whom the computer plays need only seconds for a match, so that it can be tried quickly.</summary>
    public bool IsQuick { get; init; }

    /// <summary>The number of the part that is played or has just been, from 0; -1 before the first.</summary>
    public int Part => Matches.Count == 0 ? -1 : Matches[^1].Part;

    public IEnumerable<LiveRoundMatch> Open => Matches.Where(static match => match.Winner is null);

    /// <summary>How long the parts that are left can take, in milliseconds.</summary>
    private long later => (Rules.Parts - 1 - Part) * (long)LiveRules.LongestPart.TotalMilliseconds;

    public bool IsOver =>
        !Open.Any() && (Part + 1 >= Rules.Parts || (Rules.Pairing == Pairing.Bracket && Matches.Count(match => match.Part == Part) == 1));

    /// <summary>In which order seeds take their places, so that the best meet last. Clients number players by their places in the same way.</summary>
    public static int[] SeedOrder(int size)
    {
        return [.. branch(1, 1)];

        IEnumerable<int> branch(int seed, int width)
        {
            if (width >= size)
            {
                return [seed];
            }

            var other = (2 * width) + 1 - seed;
            return (2 * width == size || int.IsOddInteger(seed) ? [seed, other] : (int[])[other, seed]).SelectMany(one => branch(one, 2 * width));
        }
    }

    /// <summary>Whether the parts that are left can all be played.</summary>
    public bool IsInTime(long now) => now + later <= Disappears;

    public int WinsOf(int player) => Matches.Count(match => match.Winner == player);

    /// <summary>Whether nothing comes any more for a player.</summary>
    public bool IsOut(int player) =>
        IsOver || (Rules.Pairing == Pairing.Bracket && Matches.Any(match => match.Has(player) && match.Winner is { } winner && winner != player));

    /// <summary>The best first. Where players have won as often, the better seed counts.</summary>
    public IEnumerable<int> Ranking() => Enumerable.Range(0, Players.Count).OrderByDescending(WinsOf).ThenBy(static player => player);

    /// <summary>Begins the next part: who plays whom, and who wins where the computer plays both.</summary>
    /// <param name="now">In milliseconds since 1970.</param>
    public Shard BeginPart(long now, ref Dice dice)
    {
        var (part, pairs) = (Part + 1, Rules.Pairing == Pairing.Bracket ? pairWinners() : SwissPairs.Of(this));
        var matches = new List<LiveRoundMatch>(Matches);

        foreach (var (table, (one, other)) in pairs.Index())
        {
            var match = new LiveRoundMatch(StableID.Of($"{ID} {part} {table}"), part, table, one, other) { Start = now };
            matches.Add(match with
            {
                // Whoever has nobody to play has won.
                Winner = other is null ? one : null,
                End = other is null ? now : 0,
                Favorite = other is { } opponent ? favor(one, opponent, ref dice) : one,
                Due = other is { } second && Players[one].IsGone | Players[second].IsGone ? now
                    : IsForPeople(match) ? now + (long)(LiveRules.Call + LiveRules.LongestMatch).TotalMilliseconds
                    : now + (IsQuick ? 10_000 : 60_000 + (1000L * dice.Roll(180))),
            });
        }

        return this with { Matches = matches };
    }

    /// <summary>Who will play whom in the first part, as far as it is known.</summary>
    public IEnumerable<LiveRoundMatch> Foresee()
    {
        var dice = default(Dice);
        return BeginPart(0, ref dice).Matches.Select(static match => match with { GameID = Guid.Empty, Winner = null });
    }

    /// <summary>
    /// People are called to a match only now, since the server was off. They get the time for a whole one if those after it can be played all the
    /// same. What would end in a moment isn't begun any more.
    /// </summary>
    public Shard CallLate(Guid game, long now)
    {
        var end = now + (long)(LiveRules.Call + LiveRules.LongestMatch).TotalMilliseconds;
        return change(game, match =>
        {
            var due = Math.Max(match.Due, Math.Min(end, Disappears - later));
            return match with { Due = due < end - (LiveRules.LongestMatch.TotalMilliseconds / 2) ? now : due };
        });
    }

    /// <summary>A match is over. Said again it changes nothing.</summary>
    /// <param name="winner">Their place among the players.</param>
    public Shard Decide(Guid game, int winner, long now)
    {
        var shard = change(game, match => match with { Winner = winner, End = now });
        return shard == this || shard.Open.Any() ? shard : shard with { NextPart = now + (long)LiveRules.Break.TotalMilliseconds };
    }

    /// <summary>Who wins a match to which nobody has come: somebody whom the computer plays, who would have been there.</summary>
    public int WinnerWithoutPlay(LiveRoundMatch match) => match.Other is { } other && Players[match.One].Run is null != Players[other].Run is null
        ? (Players[other].Run is null ? other : match.One)
        : match.Favorite;

    /// <summary>Nobody comes to any match that is left.</summary>
    public Shard Finish(long now, ref Dice dice)
    {
        var shard = this;

        while (true)
        {
            foreach (var match in shard.Open.ToArray())
            {
                shard = shard.Decide(match.GameID, shard.WinnerWithoutPlay(match), now);
            }

            if (shard.IsOver)
            {
                return shard;
            }

            shard = shard.BeginPart(now, ref dice);
        }
    }

    /// <summary>Whether the match is really played. Nobody has to play against somebody who has gone.</summary>
    public bool IsForPeople(LiveRoundMatch match) => match.Other is { } other
        && !Players[match.One].IsGone && !Players[other].IsGone && (Players[match.One].Run ?? Players[other].Run) is not null;

    /// <summary>Changes a match that isn't over; nothing if there is none.</summary>
    private Shard change(Guid game, Func<LiveRoundMatch, LiveRoundMatch> to) => Open.Any(match => match.GameID == game)
        ? this with { Matches = [.. Matches.Select(match => match.GameID == game ? to(match) : match)] }
        : this;

    /// <summary>Nobody who has gone wins against somebody who is there, and nobody is out because the computer has done just as well.</summary>
    private int favor(int one, int other, ref Dice dice) =>
        Players[one].IsGone != Players[other].IsGone ? (Players[one].IsGone ? other : one)
        : Players[one].Run is null != Players[other].Run is null ? (Players[one].Run is null ? other : one)
        : (Players[one].Run ?? Players[other].Run) is not null ? Math.Min(one, other)
        : dice.Roll(Players[one].Strength + Players[other].Strength) < Players[one].Strength ? one : other;

    private IEnumerable<(int One, int? Other)> pairWinners()
    {
        int[] left = Part < 0
            ? Array.ConvertAll(SeedOrder(Players.Count), static seed => seed - 1)
            : [.. Matches.Where(match => match.Part == Part).OrderBy(static match => match.Table).Select(static match => match.Winner!.Value)];
        return left.Chunk(2).Select(static pair => (pair[0], (int?)pair[1]));
    }
}

/// <summary>Somebody in a live round.</summary>
internal sealed record Seated(Guid AccountID, string Name, string Picture)
{
    /// <summary>Stands for a seat that is free.</summary>
    public static readonly Seated Nobody = new(Guid.Empty, "", "");

    /// <summary>Theirs, if it is a person.</summary>
    public Guid? Run { get; init; }

    /// <summary>How well the computer plays for them.</summary>
    public int Strength { get; init; } = 50;

    /// <summary>Whether they have given up. The rest of their matches is lost.</summary>
    public bool IsGone { get; init; }
}

/// <summary>A match of a live round. Players go by their places.</summary>
/// <param name="Other">Null if there is nobody to play.</param>
internal sealed record LiveRoundMatch(Guid GameID, int Part, int Table, int One, int? Other)
{
    /// <summary>Null until it is over.</summary>
    public int? Winner { get; init; }

    /// <summary>Who wins if nobody else does.</summary>
    public int Favorite { get; init; }

    /// <summary>In milliseconds since 1970, like the two others.</summary>
    public long Start { get; init; }

    /// <summary>When it is over at the latest.</summary>
    public long Due { get; init; }

    public long End { get; init; }

    public bool Has(int player) => One == player || Other == player;
}
