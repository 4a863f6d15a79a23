namespace vantrel.server.matches.telling;

/// <summary>The games that two players play one after the other in one match. Most matches have only one.</summary>
/// <param name="WinsNeeded">Whoever has won so many of them has won the match.</param>
internal sealed record Series(int WinsNeeded = 1)
{
    /// <summary>Who has won each game so far, by their seats. Games that nobody has won aren't among them.</summary>
    public IReadOnlyList<int> Winners { get; init; } = [];

    /// <summary>How many games are over.</summary>
    public int Played { get; init; }

    /// <summary>The games that are over, as matches are written down. The last one isn't among them.</summary>
    public IReadOnlyList<string> Records { get; init; } = [];

    public bool HasSeveralGames => WinsNeeded > 1;

    /// <summary>Whether no other game follows one that has just ended.</summary>
    public bool IsOver => WinsNeeded <= 1 || (Winners is [.., var last] && Winners.Count(winner => winner == last) >= WinsNeeded);

    /// <summary>The game that is played now is the last one, however it ends.</summary>
    public Series EndWithThisGame() => this with { WinsNeeded = 0 };

    /// <param name="winner">Who has won a game; none if nobody has.</param>
    public Series Count(int? winner) => this with { Played = Played + 1, Winners = winner is { } seat ? [.. Winners, seat] : Winners };

    /// <summary>As it was before the game that was counted last.</summary>
    /// <param name="winner">Who has won that one.</param>
    public Series Uncount(int? winner) => this with { Played = Played - 1, Winners = winner is null ? Winners : [.. Winners.SkipLast(1)] };
}
