namespace vantrel.cards.data;

/// <summary>Whether an arrow is drawn from the card to what the player aims at.</summary>
public sealed class TargetingData : DataComponent
{
    public bool IsArrow;
}
