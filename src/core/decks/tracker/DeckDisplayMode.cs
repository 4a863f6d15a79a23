namespace vrk.core.decks.tracker;

/// <summary>What viewers of a player's match see of the player's deck.</summary>
public enum DeckDisplayMode
{
    /// <summary>What is usual.</summary>
    Fallback = -1,
    Disabled = 0,

    /// <summary>The cards that have left it.</summary>
    DrawnOnly = 1,

    /// <summary>The cards with which it began.</summary>
    FullStatic = 2,

    /// <summary>The cards that are in it.</summary>
    FullLive = 3,

    /// <summary>Both of the last ones.</summary>
    ComboLive = 4,
}
