namespace vantrel.cards.zoom;

/// <summary>Where the large card stands. Panels alone are always beside.</summary>
public enum MOZPosition
{
    /// <summary>To the right of what is small, or to its left where there is more room.</summary>
    PreferRight,
    PreferAbove,

    /// <summary>Over it.</summary>
    PreferCenter,
}
