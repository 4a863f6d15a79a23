namespace vantrel.cards.zoom;

/// <summary>Names the key that shows more of a card for a whole screen, where on the cards themselves it would cover others.</summary>
public sealed class LookSign : Component;
