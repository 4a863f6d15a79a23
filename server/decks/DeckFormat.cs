namespace vantrel.server.decks;

/// <summary>By which rules decks are built. Players choose it by its flavour.</summary>
internal sealed record DeckFormat(Guid ID, string Flavor)
{
    public static readonly DeckFormat Constructed = new(new Guid("06b7c77a-1ea3-4514-b172-7955f7f0f86c"), "Ruvavo");
    public static readonly DeckFormat Expedition = new(new Guid("7c869f53-1c3f-47a5-9b8b-26c79f451a67"), "Expedition") { Sets = [1, 2] };
    public static readonly DeckFormat[] All = [Constructed, Expedition];

    /// <summary>Those that its cards have to come from; none if all may be played.</summary>
    public int[]? Sets { get; private init; }

    /// <summary>How many decks for it a player can have.</summary>
    public int MostDecks => 60;

    /// <summary>The one by which a queue plays.</summary>
    public static DeckFormat Of(string queue) => queue == "VantrelOneVsOneExpedition" ? Expedition : Constructed;
}
