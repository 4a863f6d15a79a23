using System.Text.Json;
using System.Text.Json.Serialization;
using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>Which of several cards that were shown, with its targets.</summary>
internal sealed class CustomChoiceWithTargets : OfferAnswer
{
    // This message has its keys in another form.

    [JsonPropertyName("GameID")]
    public required Guid Game
    {
        get => GameID;
        init => GameID = value;
    }

    [JsonPropertyName("Counter")]
    public required int Number
    {
        get => Counter;
        init => Counter = value;
    }

    /// <summary>The number of the card, then the targets.</summary>
    [JsonPropertyName("Selection")]
    public JsonElement? Selection { get; init; }

    protected override Answer? Read(Offer offer, Knowledge known) => Selection is { ValueKind: JsonValueKind.Array } selection
        ? Choose(offer.Decision.Options.ElementAtOrDefault(selection[0].GetInt32()), Read<EntityListTargetResponse?[]>(selection[1]), known)
        : Pass;
}
