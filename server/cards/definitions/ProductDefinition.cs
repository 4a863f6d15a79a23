/*
 * Builds the archetypes of belongings and theme decks, which clients treat as products or special
 * card types. Each Of lists what its sort has in common; for belongings, small arrays and helpers
 * add what applies to some of them only, and add nothing otherwise. Whether a belonging has a
 * price decides if it can be bought, how often, and whether it is shown beforehand. The keys named
 * here get their names and descriptions from Definitions.
 */
using vantrel.server.looks;
using vantrel.server.wire;

namespace vantrel.server.cards.definitions;

/// <summary>What is no card, as clients know it.</summary>
internal static class ProductDefinition
{
    public static Archetype Of(Belonging belonging)
    {
        // Each kind is told by either a card type or a product type, not by both. Packs are the
        // last resort, so a new kind goes out as a pack until it has a case here.
        var kind = belonging.Kind switch
        {
            BelongingKind.Avatar => new GameAttribute(CardAttributes.CardType, "Avatar"),
            BelongingKind.DeckPicture => new GameAttribute(CardAttributes.CardType, "DeckImage"),
            BelongingKind.CardBack => new GameAttribute(CardAttributes.ProductType, "Sleeve"),
            BelongingKind.Playmat => new GameAttribute(CardAttributes.ProductType, "CollectibleBases"),
            BelongingKind.Totem => new GameAttribute(CardAttributes.ProductType, "Collectibles"),
            BelongingKind.Emote => new GameAttribute(CardAttributes.CardType, "Emote"),
            BelongingKind.Gems => new GameAttribute(CardAttributes.ProductType, "ExternalProduct"),
            BelongingKind.Entry => new GameAttribute(CardAttributes.ProductType, "DraftEntry"),
            BelongingKind.Chest => new GameAttribute(CardAttributes.ProductType, "Trophy"),
            _ => new GameAttribute(CardAttributes.ProductType, "Packs"),
        };
        GameAttribute[] ofPack = belonging.Kind == BelongingKind.Pack
            ? [new(CardAttributes.SetNumber, belonging.Set), new(CardAttributes.IsDefaultPackOfSet, true)]
            : [];
        // The phrase has its own key, under which Definitions adds no text: for a belonging it
        // adds only name and flavor.
        GameAttribute[] ofEmote = belonging.Phrase is { } phrase
            ? [new(CardAttributes.EmoteType, phrase.Kind), new(CardAttributes.EmotePhrase, new LocalizableText(phrase.Key))]
            : [];

        return new Archetype(belonging.ID,
        [
            new(CardAttributes.ArchetypeID, belonging.ID),
            new(CardAttributes.Name, new LocalizableText(TextKeys.NameOf(belonging.Number))),
            new(CardAttributes.Description, new LocalizableText(TextKeys.FlavorOf(belonging.Number))),
            new(CardAttributes.Picture, Pictures.Of(belonging)),
            kind,
            new(CardAttributes.Colors, belonging.Colors.ToArray()),
            new(CardAttributes.ProductSortOrder, belonging.Number.Number),
            new(CardAttributes.SortOrder, (float)belonging.Number.Number),
            .. GameAttribute.IfAny(CardAttributes.MaximumNumberOfPurchases, isForOnce(belonging) ? 1 : null),
            .. GameAttribute.IfAny(CardAttributes.IsPremium, belonging.IsPremium),
            .. ofPack,
            .. ofEmote,
            .. GameAttribute.IfAny(CardAttributes.SpecialEmote, belonging.Saying),
            .. ofLook(belonging),
            .. GameAttribute.IfAny(CardAttributes.ProductTags, belonging.Opens is { } run ? new[] { run } : null),
            .. sale(belonging.Price),
        ]);
    }

    /// <summary>
    /// The product and the deck inside it have different IDs: ProductID is the archetype's, and
    /// DeckID tells clients which deck it stands for.
    /// </summary>
    public static Archetype Of(ThemeDeck deck) => new(deck.ProductID,
    [
        new(CardAttributes.ArchetypeID, deck.ProductID),
        new(CardAttributes.Name, new LocalizableText(TextKeys.NameOf(deck))),
        new(CardAttributes.Description, new LocalizableText(TextKeys.DescriptionOf(deck))),
        new(CardAttributes.Picture, deck.Picture),
        new(CardAttributes.ProductType, "Decks"),
        new(CardAttributes.DeckID, deck.ID),
        new(CardAttributes.Colors, deck.Colors.ToArray()),

        // What it costs depends on the cards that a player lacks.
        new(CardAttributes.IsPurchasable, true),
        new(CardAttributes.MaximumNumberOfPurchases, 1),
    ]);

    /// <summary>What can be bought is shown among what players own, with its price.</summary>
    private static IEnumerable<GameAttribute> ofLook(Belonging belonging)
    {
        // Avatars and deck pictures with a price are not tagged, though isForOnce limits them to
        // one purchase as well.
        if (belonging is { Price: not null, Kind: BelongingKind.Totem or BelongingKind.CardBack or BelongingKind.Playmat })
        {
            yield return new(CardAttributes.ProductTags, new[] { "Preview" });
        }

        // The first colour decides which attribute holds the level, so something that grows must
        // have a colour. BelongingsReader refuses it otherwise.
        if (belonging.Grows)
        {
            yield return new(CardAttributes.LevelAttribute, Totems.LevelOf(belonging.Colors[0]));
        }
    }

    /// <summary>Nobody needs a second one.</summary>
    private static bool isForOnce(Belonging belonging) =>
        belonging is { Price: not null, Kind: BelongingKind.Avatar
            or BelongingKind.CardBack or BelongingKind.Playmat or BelongingKind.Totem or BelongingKind.DeckPicture };

    /// <summary>
    /// Whatever is neither gems nor points counts as gold. Money does not get here, since sale
    /// answers for it first.
    /// </summary>
    private static int attributeOf(PriceUnit unit) => unit switch
    {
        PriceUnit.Gems => CardAttributes.Gems,
        PriceUnit.Points => CardAttributes.CommunityPoints,
        _ => CardAttributes.Gold,
    };

    /// <summary>
    /// Without a price nothing is said about buying, not even that it is impossible. A price of 500
    /// gems becomes a Price attribute that holds an array with one attribute inside, Gems with 500.
    /// The case for money has to stay above the general one, which would give it a price in gold.
    /// </summary>
    private static GameAttribute[] sale(Price? price) => price switch
    {
        null => [],

        // What money buys has its price in the store alone.
        { Unit: PriceUnit.Money } => [new(CardAttributes.IsPurchasable, true)],
        { } set =>
        [
            new(CardAttributes.IsPurchasable, true),
            new(CardAttributes.Price, new[] { new GameAttribute(attributeOf(set.Unit), set.Amount) }),
        ],
    };
}
