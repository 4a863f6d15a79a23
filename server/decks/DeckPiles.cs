namespace vantrel.server.decks;

/// <summary>By what names clients know the piles of a deck.</summary>
internal static class DeckPiles
{
    /// <summary>The cards that the deck is played with.</summary>
    public const string General = "GeneralPile";

    public const string Market = "ConjurePile";

    /// <summary>What players can exchange between two games, or didn't take of the cards that they got.</summary>
    public const string Sideboard = "SideboardPile";

    /// <summary>All that players got for a deck of which they choose only a part. What clients show, and no part of the deck.</summary>
    public const string Pool = "LimitedCollectionPile";

    /// <summary>The picture on the deck's box.</summary>
    public const string Box = "AvatarPile";

    public const string Avatar = "PlaymatAvatarPile";

    public const string Boards = "PlaymatSkinPile";

    public const string CardBack = "CardbackPile";

    public const string Totem = "DoodadPile";

    public const string Hero = "HeroPile";

    public const string Upgrades = "UpgradePile";

    public const string Relics = "CrucibleRelicsPile";
}
