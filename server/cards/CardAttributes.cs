namespace vantrel.server.cards;

/// <summary>The numbers of the attributes that cards, their abilities and products have.</summary>
internal static class CardAttributes
{
    public const int ArchetypeID = 10000;

    /// <summary>The plans of a site, or what comes with a product.</summary>
    public const int Brings = 10001;

    public const int Picture = 10020;
    public const int CardNumber = 10030;
    public const int Description = 10060;
    public const int Name = 10140;
    public const int Parent = 10170;
    public const int SetNumber = 10190;
    public const int IsPurchasable = 10490;
    public const int ProductSortOrder = 10500;
    public const int ProductType = 10540;
    public const int ProductTags = 10661;

    /// <summary>The number of the attribute in which accounts have the level of a totem.</summary>
    public const int LevelAttribute = 10922;

    public const int MaximumNumberOfPurchases = 10580;
    public const int DeckName = 10800;

    /// <summary>Whether the deck is called by <see cref="DeckName"/> rather than as its owner calls it.</summary>
    public const int UsesDeckName = 201413;

    /// <summary>The ways to play for which a deck is made.</summary>
    public const int DeckFlavors = 405000;

    public const int DeckID = 10820;

    /// <summary>What a deck was made for, where clients want to find it again.</summary>
    public const int DeckTags = 10910;

    /// <summary>Whether lists of decks leave it out.</summary>
    public const int Hidden = 10090;

    public const int Sounds = 11000;
    public const int SortOrder = 12003;
    public const int Keywords = 400010;
    public const int Health = 400020;
    public const int Strength = 400030;
    public const int CardType = 400060;
    public const int Supertypes = 400080;
    public const int Abilities = 400110;
    public const int Cost = 400150;
    public const int Colors = 400160;
    public const int GameText = 400170;
    public const int Influence = 400220;
    public const int Subtypes = 400240;
    public const int Rarity = 400250;
    public const int StrengthBonus = 400260;
    public const int HealthBonus = 400270;
    public const int Armor = 400280;
    public const int IsAdvancedPower = 400380;

    /// <summary>The prices' own numbers: gold and gems.</summary>
    public const int Gold = 400390;
    public const int Gems = 2012906479;
    public const int CommunityPoints = 400395;

    /// <summary>The keywords and other words that are explained beside the card.</summary>
    public const int ExplainedWords = 400490;

    /// <summary>The cards that are shown beside the card.</summary>
    public const int ShownCards = 400500;

    /// <summary>How many there are of what an ability counts.</summary>
    public const int RepeatedAmount = 400723;

    public const int IsPremium = 400990;
    public const int PremiumID = 400991;
    public const int MarketEnabled = 402330;
    public const int CantBuyReason = 402021;
    public const int IsDefaultPackOfSet = 402110;

    /// <summary>The key of what an emote says.</summary>
    public const int EmotePhrase = 402125;

    /// <summary>What an avatar says, as the key of a text.</summary>
    public const int SpecialEmote = 402122;

    /// <summary>Players have a choice of emotes of each type.</summary>
    public const int EmoteType = 402126;

    public const int Price = 77381929;

    /// <summary>The first and the second amount of damage that an ability deals.</summary>
    public static readonly int[] DamageAmounts = [400702, 400712];
}
