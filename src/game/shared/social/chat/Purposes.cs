namespace vantrel.social.chat;

/// <summary>What messages are for that aren't only words.</summary>
public static class Purposes
{
    /// <summary>A deck, as its list.</summary>
    public const string Deck = "Deck";
}
