namespace vantrel.match.views;

/// <summary>How much of a card is shown.</summary>
public enum DisplayMode
{
    /// <summary>The whole card, to be read.</summary>
    Detailed,

    /// <summary>What matters on the board.</summary>
    Simple,
    Advanced,

    /// <summary>Only who it is, for what belongs to it.</summary>
    Invisible,
}
