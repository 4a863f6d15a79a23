namespace vantrel.match.selection.pickers;

public enum ScreenSpaceSelectionTypes
{
    /// <summary>Whether a card comes into play as usual or unseen.</summary>
    Shift = 0,

    /// <summary>What a card becomes.</summary>
    Consume = 1,
}
