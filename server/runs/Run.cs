namespace vantrel.server.runs;

/// <summary>A run of a player, as it is stored after each pick and each match.</summary>
/// <param name="Rivals">In the order in which the player meets them.</param>
/// <param name="Lives">How many losses end it.</param>
internal sealed record Run(Guid ID, IReadOnlyList<Rival> Rivals, int Lives)
{
    /// <summary>How hard the first opponent is.</summary>
    public int Step { get; init; }

    public int Wins { get; init; }

    /// <summary>Who has beaten the player, by their places in the line.</summary>
    public IReadOnlyList<int> LostTo { get; init; } = [];

    /// <summary>Of the player's own deck, where he plays with one.</summary>
    public Guid DeckID { get; init; }

    /// <summary>How its matches begin, for runs that are there to be tried out.</summary>
    public string? Prepared { get; init; }

    public bool IsWon => Rivals.Count > 0 && Wins == Rivals.Count;

    public bool IsOver => IsWon || LostTo.Count >= Lives;

    /// <summary>Nobody has to be beaten twice, and who has won stays where he is.</summary>
    public Run After(bool hasWon) => IsOver ? this : hasWon ? this with { Wins = Wins + 1 } : this with { LostTo = [.. LostTo, Wins] };

    /// <summary>
    /// The opponents as clients show them: in their line, then each once more for every loss. What belongs to a place in the line is found by
    /// its number, so nobody may come in between.
    /// </summary>
    public IEnumerable<(Rival Rival, int Place, string Status)> Standings()
    {
        for (var i = 0; i < Rivals.Count; i++)
        {
            yield return (Rivals[i], i, i < Wins ? "Complete" : i == Wins && !IsOver ? "Available" : "Unavailable");
        }

        foreach (var place in LostTo)
        {
            yield return (Rivals[place], place, "Lost");
        }
    }
}

/// <param name="Portrait">What players own who have the same.</param>
/// <param name="Picture">The portrait's name.</param>
/// <param name="Deck">Written as a side of a match.</param>
internal sealed record Rival(string Name, Guid Portrait, string Picture, string Deck);
