namespace vantrel.server.decks;

/// <summary>By which rules decks are built. Players choose it by its flavour.</summary>
internal sealed record DeckFormat(Guid ID, string Flavor)
{
    public static readonly DeckFormat Constructed = new(new Guid("06b7c77a-1ea3-4514-b172-7955f7f0f86c"), "Ruvavo");
    public static readonly DeckFormat Expedition = new(new Guid("7c869f53-1c3f-47a5-9b8b-26c79f451a67"), "Expedition") { Sets = [1, 2] };

    /// <summary>Those between which players choose for the decks that they keep.</summary>
    public static readonly DeckFormat[] All = [Constructed, Expedition];

    /// <summary>For drafted cards.</summary>
    public static readonly DeckFormat Draft = new DeckFormat(new Guid("5a2d2049-87aa-4513-90c3-1579375f8ca1"), "Draft") { Fewest = 45 }.OfPool();

    /// <summary>For the deck of a hero, of which each card is the only one.</summary>
    public static readonly DeckFormat HeroLeague = new(new Guid("86aa3602-355f-43bc-a15c-91a137807d14"), "HeroLeague") { MostCopies = 1 };

    /// <summary>Those that its cards have to come from; none if all may be played.</summary>
    public int[]? Sets { get; private init; }

    public int Fewest { get; private init; } = 75;

    public int Most { get; private init; } = 150;

    /// <summary>Of one card, apart from power.</summary>
    public int MostCopies { get; private init; } = 4;

    /// <summary>Whether players have to own the cards.</summary>
    public bool IsOfOwnCards { get; private init; } = true;

    /// <summary>Whose deck it is: it has the hero's colours, but not the hero. None if there is none.</summary>
    public Guid? Hero { get; private init; }

    /// <summary>How many decks for it a player can have.</summary>
    public int MostDecks => 60;

    /// <summary>The one by which a queue plays.</summary>
    public static DeckFormat Of(string queue) => queue == "VantrelOneVsOneExpedition" ? Expedition : Constructed;

    /// <summary>The same for cards that players have only for this, of which they can use as many as they got.</summary>
    public DeckFormat OfPool() => this with { MostCopies = int.MaxValue, IsOfOwnCards = false };

    /// <summary>The same for a deck that was let into a match, whoever owns its cards.</summary>
    public DeckFormat OfAnybody() => this with { IsOfOwnCards = false };

    public DeckFormat Of(Guid hero) => this with { Hero = hero };
}
