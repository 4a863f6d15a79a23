using vrk.core.ids;

namespace vantrel.cards;

/// <summary>Ties a card to a set that it doesn't belong to by its number.</summary>
public sealed class SetLinkID
{
    [JsonName("id")]
    public WrappedID? ID { get; set; }

    /// <summary>Where in the program the set's cards are to be had.</summary>
    [JsonName("additionalData")]
    public string? AdditionalData { get; set; }
}
