using vantrel.server.decks;
using vantrel.server.matches.state;
using vantrel.server.runs.table;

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

    /// <summary>Of the player's own deck, where they play with one.</summary>
    public Guid DeckID { get; init; }

    /// <summary>What the player can pick from now; nothing in runs without picks, and once all are made.</summary>
    public IReadOnlyList<Guid> Offer { get; init; } = [];

    /// <summary>What they have picked, in this order.</summary>
    public IReadOnlyList<Guid> Picks { get; init; } = [];

    /// <summary>Where they pick with others, until the last pack is empty.</summary>
    public Table? Table { get; init; }

    /// <summary>Of which sets the packs are.</summary>
    public IReadOnlyList<int> Sets { get; init; } = [];

    /// <summary>How the deck lies that they play with, where it isn't one of their own.</summary>
    public IReadOnlyDictionary<string, Guid[]> Piles { get; init; } = new Dictionary<string, Guid[]>();

    /// <summary>Its name, or the key of one.</summary>
    public string DeckName { get; init; } = "";

    /// <summary>What the player chooses from before their next match; nothing if there is nothing to choose.</summary>
    public IReadOnlyList<RunChoice> Choices { get; init; } = [];

    /// <summary>Whose deck it was at first, and how hard it is to be, as clients call it.</summary>
    public Guid Hero { get; init; }

    public string Difficulty { get; init; } = "";

    /// <summary>Lies in play from the start of each match; none at first.</summary>
    public Guid Relic { get; init; }

    /// <summary>How its matches begin, for runs that are there to be tried out.</summary>
    public string? Prepared { get; init; }

    public bool IsWon => Rivals.Count > 0 && Wins == Rivals.Count;

    public bool IsOver => IsWon || LostTo.Count >= Lives;

    /// <summary>Nobody has to be beaten twice, and who has won stays where they are.</summary>
    public Run After(bool hasWon) => IsOver ? this : hasWon ? this with { Wins = Wins + 1 } : this with { LostTo = [.. LostTo, Wins] };

    /// <summary>The run with the cards that there are now.</summary>
    public Run With(Printings all) => this with
    {
        Offer = all.WithStandIns(Offer),
        Picks = all.WithStandIns(Picks),
        Table = Table?.With(all),
        Piles = Piles.ToDictionary(static pile => pile.Key, pile => all.WithStandIns(pile.Value)),
        Choices = [.. Choices.Select(choice => choice with { Cards = all.WithStandIns(choice.Cards) })],
        Relic = Relic == Guid.Empty ? Relic : all.WithStandIns([Relic])[0],
    };

    /// <summary>The player has built their deck anew. What they have picked and left out lies beside it.</summary>
    public Run WithDeck(SerializableDeck deck)
    {
        var (main, left) = (deck.Piles.GetValueOrDefault(DeckPiles.General, []), Picks.ToList());

        foreach (var card in main)
        {
            left.Remove(card);
        }

        return this with { DeckName = deck.DeckName, Piles = new Dictionary<string, Guid[]> { [DeckPiles.General] = main, [DeckPiles.Sideboard] = [.. left] } };
    }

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

/// <summary>Cards that can join the deck together.</summary>
/// <param name="Name">Of a pack; none for a relic.</param>
internal sealed record RunChoice(Guid ID, Guid[] Cards, string? Name = null);
