using System.Text.Json;
using System.Text.Json.Serialization;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.wire;

namespace vantrel.server.conversations.decks;

/// <summary>A deck as it travels.</summary>
/// <param name="Piles">By name, an identifier for every single card, in order.</param>
internal sealed record SerializableDeck(Guid DeckID, string DeckName, GameAttribute[] Attributes, Dictionary<string, Guid[]> Piles)
{
    /// <summary>The server's own business. It comes back as it went.</summary>
    public string? DeckLocked { get; init; }

    /// <summary>Whether nothing in it is missing that has to be there.</summary>
    [JsonIgnore]
    public bool IsWhole => !Piles.ContainsValue(null!) && !Attributes.Contains(null);

    /// <summary>Whether it is no larger than what the server keeps, with all that clients write beside the cards.</summary>
    [JsonIgnore]
    public bool IsOfSize => DeckName.Length <= SaveDeck.LongestName && Piles.Values.All(static pile => pile.Length <= SaveDeck.LargestPile)
        && Json.Write(this).Length <= SaveDeck.MostBytes;

    /// <summary>Whether its owner made it for the format. One that doesn't say what it was made for is shown with the decks of all.</summary>
    public bool IsFor(DeckFormat format) => Array.Find(Attributes, attribute => attribute.Name == CardAttributes.DeckFlavors)?.Value switch
    {
        string[] flavors => flavors.Contains(format.Flavor),
        JsonElement { ValueKind: JsonValueKind.Array } flavors => flavors.EnumerateArray().Any(flavor => flavor.ValueEquals(format.Flavor)),
        _ => true,
    };
}
