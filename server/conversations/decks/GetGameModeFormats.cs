/*
 * Answers with a table, built once, of the queues, deck flavors and formats for each game mode.
 * All sessions get the same object, so nothing in it may depend on the account or change later.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

/// <summary>Asks what players choose between in each game mode.</summary>
internal sealed class GetGameModeFormats : Request
{
    /// <summary>
    /// Ranked has a queue for each of its two formats, while Gauntlet lists all of DeckFormat.All
    /// under one queue. Draft joins the flavor of Constructed to the identifier of Draft, so flavor
    /// and identifier need not belong to the same format.
    /// </summary>
    private static readonly GameModeFormats formats = new(new()
    {
        // Whoever plays for fun meets everybody who does, and brings any deck.
        ["Casual"] = ofAny("VantrelOneVsOneCasual"),
        ["Challenge"] = ofAny("VantrelOneVsOneCasual"),
        ["Campaign"] = ofAny("VantrelSinglePlayer"),
        ["Ranked"] =
        [
            new QueueFlavorAndFormat("VantrelOneVsOne", DeckFormat.Constructed.Flavor, DeckFormat.Constructed.ID),
            new QueueFlavorAndFormat("VantrelOneVsOneExpedition", DeckFormat.Expedition.Flavor, DeckFormat.Expedition.ID),
        ],
        ["Gauntlet"] = [.. DeckFormat.All.Select(format => new QueueFlavorAndFormat("VantrelSinglePlayer", format.Flavor, format.ID))],
        ["Draft"] = [new QueueFlavorAndFormat("VantrelSinglePlayer", DeckFormat.Constructed.Flavor, DeckFormat.Draft.ID)],
    });

    protected override void Answer(Session session, Account account) => session.Send(formats);

    /// <summary>
    /// The flavor varies but the identifier stays that of Constructed: three formats would give
    /// three entries that differ in flavor alone.
    /// </summary>
    private static QueueFlavorAndFormat[] ofAny(string queue) =>
        [.. DeckFormat.All.Select(format => new QueueFlavorAndFormat(queue, format.Flavor, DeckFormat.Constructed.ID))];
}

internal sealed record GameModeFormats(
    [property: JsonPropertyName("FormatsForGameMode")] Dictionary<string, QueueFlavorAndFormat[]> FormatsForGameMode);

internal sealed record QueueFlavorAndFormat(
    [property: JsonPropertyName("QueueName")] string QueueName,
    [property: JsonPropertyName("DeckSelectFlavor")] string DeckSelectFlavor,
    [property: JsonPropertyName("DeckFormat")] Guid DeckFormat);
