using vantrel.cards;

namespace vantrel.deckEditor.statistics;

/// <summary>The cards of one kind.</summary>
public sealed class CardSection
{
    [Authored]
    public VisualCardTypes CardType;

    /// <summary>The key of what they are called.</summary>
    [Authored]
    public string HeaderLoc = "";
}
