using System.Text.Json;
using System.Text.Json.Serialization;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.wire;

namespace vantrel.server.decks;

/// <summary>A deck as it travels.</summary>
/// <param name="Piles">By name, an identifier for every single card, in order.</param>
internal sealed record SerializableDeck(Guid DeckID, string DeckName, GameAttribute[] Attributes, Dictionary<string, Guid[]> Piles)
{
    /// <summary>Far more than any deck can be played with. Nobody has the server keep a library.</summary>
    public const int LargestPile = 400;

    /// <summary>All decks of a player are read and written together.</summary>
    public const int MostBytes = 20 << 10;

    public const int LongestName = 30;

    /// <summary>The server's own business. It comes back as it went.</summary>
    public string? DeckLocked { get; init; }

    /// <summary>Whether nothing in it is missing that has to be there.</summary>
    [JsonIgnore]
    public bool IsWhole => !Piles.ContainsValue(null!) && !Attributes.Contains(null);

    /// <summary>Whether it is no larger than what the server keeps, with all that clients write beside the cards.</summary>
    [JsonIgnore]
    public bool IsOfSize => DeckName.Length <= LongestName && Piles.Values.All(static pile => pile.Length <= LargestPile)
        && Json.Write(this).Length <= MostBytes;

    /// <summary>A ready-made deck as it is shown, which nobody owns.</summary>
    public static SerializableDeck Of(ThemeDeck deck) => new(
        deck.ID,
        deck.Name,
        [
            new(CardAttributes.DeckName, new LocalizableText(TextKeys.NameOf(deck))),
            new(CardAttributes.UsesDeckName, true),
            new(CardAttributes.Description, new LocalizableText(TextKeys.DescriptionOf(deck))),
            new(CardAttributes.Picture, deck.Picture),
        ],
        new()
        {
            [DeckPiles.General] = [.. deck.Cards.SelectMany(pile => Enumerable.Repeat(pile.Card.ID, pile.Count))],
            [DeckPiles.Box] = deck.Box is { } box ? [box] : [],
        });

    /// <summary>Whether its owner made it for the format. One that doesn't say what it was made for is shown with the decks of all.</summary>
    public bool IsFor(DeckFormat format) => Array.Find(Attributes, attribute => attribute.Name == CardAttributes.DeckFlavors)?.Value switch
    {
        string[] flavors => flavors.Contains(format.Flavor),
        JsonElement { ValueKind: JsonValueKind.Array } flavors => flavors.EnumerateArray().Any(flavor => flavor.ValueEquals(format.Flavor)),
        _ => true,
    };
}
