/*
 * Holds the text under "error", which stays null if the message brings none.
 */
namespace vantrel.store.purchases.messages;

/// <summary>Why something wasn't opened.</summary>
public sealed class ProductsOpenedFailure : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}
