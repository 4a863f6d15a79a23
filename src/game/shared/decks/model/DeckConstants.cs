using vantrel.decks.formats;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>How large a deck is, and what else it may have of each thing, in the formats that the game itself knows.</summary>
public sealed record DeckConstants(string FormatID)
{
    public const int DeckNameCharacterLimit = 30;

    /// <summary>So many power cards are offered where they never run out.</summary>
    public const int ARBITRARY_MANA_MAX = 200;

    /// <summary>Cards that cost as much or more count as one kind.</summary>
    public const int MAX_COST_FILTERED = 7;

    /// <summary>The main deck.</summary>
    public const string GENERAL_PILE = "GeneralPile";

    public const string SIDEBOARD_PILE = "SideboardPile";
    public const string MARKET_PILE = "ConjurePile";
    public const string CRUCIBLE_RELICS_PILE = "CrucibleRelicsPile";

    /// <summary>The card whose picture the deck has.</summary>
    public const string DECK_BOX_PILE = "AvatarPile";

    /// <summary>Who stands for the player in a match.</summary>
    public const string AVATAR_PILE = "PlaymatAvatarPile";

    public const string PLAYMAT_SKIN_PILE = "PlaymatSkinPile";
    public const string TOTEM_PILE = "DoodadPile";
    public const string CARD_BACK_PILE = "CardbackPile";
    public const string HERO_PILE = "HeroPile";
    public const string HERO_UPGRADE_PILE = "UpgradePile";

    /// <summary>The cards from which a deck of an event is built.</summary>
    public const string LIMITED_COLLECTION_PILE = "LimitedCollectionPile";

    /// <summary>The piles that don't matter for the rules.</summary>
    public static readonly IReadOnlyList<string> CosmeticsPileNames =
    [
        DECK_BOX_PILE, AVATAR_PILE, TOTEM_PILE, CARD_BACK_PILE, .. Enumerable.Range(0, 6).Select(GetEmotePileName), PLAYMAT_SKIN_PILE,
    ];

    /// <summary>The format of the flavour "Ruvavo".</summary>
    public static DeckConstants Default { get; } = new("06b7c77a-1ea3-4514-b172-7955f7f0f86c");

    public static DeckConstants Draft { get; } = new("5a2d2049-87aa-4513-90c3-1579375f8ca1")
    {
        MinDeckCount = 45, ManaWizardMinDeckCount = 30, MaxCardInstancesDefault = 8, RequiredOwned = false, DefaultManaToAdd = 18, MinimumManaAmount = 15,
    };

    public static DeckConstants HeroLeague { get; } = new("86aa3602-355f-43bc-a15c-91a137807d14")
    {
        ManaWizardMinDeckCount = 30, MaxCardInstancesDefault = 1,
    };

    public static IReadOnlyDictionary<DeckFormatID, DeckConstants> DeckFormats { get; } =
        new[] { Default, Draft, HeroLeague }.ToDictionary(static format => format.DeckFormatID);

    /// <summary>The names by which players choose between formats.</summary>
    public static IReadOnlyDictionary<DeckFormatID, string> FlavorFormats { get; } = new Dictionary<DeckFormatID, string>
    {
        [Default.DeckFormatID] = DeckFormatData.DefaultDeckFlavor,
        [PregameDeckFormatUtil.ExpeditionDeckFormatID] = DeckFormatData.EXPEDITION_FLAVOR,
    };

    public DeckFormatID DeckFormatID { get; } = new(FormatID);

    public int MinDeckCount { get; private init; } = 75;

    public int ManaWizardMinDeckCount { get; private init; } = 50;

    public int MaxDeckCount { get; private init; } = 150;

    /// <summary>Copies of one card.</summary>
    public int MaxCardInstancesDefault { get; private init; } = 4;

    public int MaxCardInstancesMarket { get; private init; } = 1;

    /// <summary>The smallest part of the deck that power cards may be.</summary>
    public float MinManaRatio { get; private init; } = 0.3333f;

    public float MaxManaRatio { get; private init; } = 0.6667f;

    /// <summary>Whether players have to own the cards.</summary>
    public bool RequiredOwned { get; private init; } = true;

    public int DefaultManaToAdd { get; private init; } = 30;

    public int MinimumManaAmount { get; private init; } = 25;

    /// <param name="slot">Counts from 0.</param>
    public static string GetEmotePileName(int slot) => $"Emote{slot + 1}Pile";
}
