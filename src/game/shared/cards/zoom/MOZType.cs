namespace vantrel.cards.zoom;

/// <summary>How something is shown while the player looks at it.</summary>
public enum MOZType
{
    /// <summary>A copy of the card with explanations beside it.</summary>
    Copy,

    /// <summary>Only the explanations.</summary>
    HangersOnly,

    /// <summary>The card itself grows.</summary>
    Replace,
    None,

    /// <summary>Only the copy.</summary>
    NoHangers,
}
