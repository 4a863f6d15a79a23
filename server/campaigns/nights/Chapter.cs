using vantrel.server.campaigns.road;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.campaigns.nights;

/// <summary>Matches with borrowed decks at places that are on the opponent's side. Of one chapter another match opens each day; the others are sold.</summary>
internal sealed record Chapter(string Name)
{
    /// <summary>In gold. 0 for the one that opens by itself.</summary>
    public int Price { get; init; }

    public string Picture { get; init; } = "";

    public IReadOnlyList<Night> Nights { get; init; } = [];

    public Guid ID => StableID.Of($"chapter {Name}");

    public Guid ProductID => StableID.Of($"chapter product {Name}");

    /// <summary>Clients find the names of chapters by it.</summary>
    public string NameKey => $"{ID}.name";

    public IEnumerable<Archetype> Archetypes =>
    [
        .. Price == 0 ? Array.Empty<Archetype>() : [
            new Archetype(ProductID,
            [
                new(CardAttributes.ArchetypeID, ProductID),
                new(CardAttributes.Name, new LocalizableText(NameKey)),
                new(CardAttributes.Picture, Picture),
                new(CardAttributes.ProductType, "Miscellaneous"),
                new(CardAttributes.IsPurchasable, true),
                new(CardAttributes.MaximumNumberOfPurchases, 1),
                new(CardAttributes.Price, new[] { new GameAttribute(CardAttributes.Gold, Price) }),
                new(NightAttributes.OpensChapter, true),
                new(NightAttributes.Chapter, ID),
            ]),
        ],
        .. Nights.Select(static night => night.Gift),
    ];
}

/// <summary>A match of a chapter.</summary>
/// <param name="Match">The opponent's rule is the place at which it is played.</param>
internal sealed record Night(RoadMatch Match)
{
    /// <summary>What the player gets the first time.</summary>
    public required Reward Prize { get; init; }

    /// <summary>In gold: for that it also brings a card of its place that glitters.</summary>
    public required int GiftPrice { get; init; }

    public Guid ID => IDOf(Match.Name);

    public Guid GiftID => StableID.Of($"gift of night {Match.Name}");

    public Card Place => Match.Rule!;

    /// <summary>The card that comes with the gift.</summary>
    public Guid Glitter => CardDefinition.PremiumIDOf(Place);

    /// <summary>For situations, which know no content.</summary>
    public static Guid IDOf(string match) => StableID.Of($"night {match}");

    public Archetype Gift => new(GiftID,
    [
        new(CardAttributes.ArchetypeID, GiftID),
        new(CardAttributes.Name, new LocalizableText(TextKeys.NameOf(Place.Number))),
        new(CardAttributes.Picture, Pictures.Of(Place)),
        new(CardAttributes.ProductType, "Gifts"),
        new(CardAttributes.IsPurchasable, true),
        new(CardAttributes.MaximumNumberOfPurchases, 1),
        new(CardAttributes.Price, new[] { new GameAttribute(CardAttributes.Gold, GiftPrice) }),
    ]);
}

internal sealed record Chapters(IReadOnlyList<Chapter> All)
{
    /// <summary>The one that opens day by day.</summary>
    public Chapter Current => All.First(static chapter => chapter.Price == 0);

    public (Chapter Chapter, Night Night)? Find(Guid night) =>
        All.SelectMany(static chapter => chapter.Nights.Select(night => ((Chapter, Night)?)(chapter, night)))
            .FirstOrDefault(one => one!.Value.Item2.ID == night);
}

/// <summary>The numbers of the attributes that chapters and their matches have.</summary>
internal static class NightAttributes
{
    public const int Picture = 10510;
    public const int Rewards = 10630;
    public const int Chapter = 405300;
    public const int Image = 405301;
    public const int Rules = 405302;
    public const int Title = 405303;
    public const int Words = 405304;
    public const int Sound = 405305;
    public const int ImageAfter = 405307;
    public const int TitleAfter = 405308;
    public const int WordsAfter = 405309;
    public const int SoundAfter = 405310;
    public const int Next = 405311;
    public const int NextTime = 405312;
    public const int Place = 405316;
    public const int Speaker = 405321;
    public const int SpeakerAfter = 405322;
    public const int Time = 405325;

    /// <summary>Of a product: whether it opens a chapter.</summary>
    public const int OpensChapter = 405329;

    /// <summary>Of an account: what it is through with, and what it has bought.</summary>
    public const int Completed = 405318;
    public const int Owned = 405328;
}
