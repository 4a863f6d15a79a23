/*
 * Names the opponent by opponentXuid instead of an AccountID; MatchRequestSent brings the path, by
 * which MatchRequestCancelled and MatchRequestRejected are then matched to this request.
 */
using vrk.core.decks;

namespace vrk.core.matchmaking.messages;

/// <summary>As <see cref="RequestMatchWithSpecificClient"/>, for an opponent who is known by their console account.</summary>
public sealed class VantrelRequestXboxMatchWithSpecificClient(
    string opponentXuid,
    SerializableDeck deck,
    Dictionary<string, string>? matchOptions)
    : NetworkMessageEvent, IRequestToPlayer
{
    [JsonName("opponentXuid")]
    public string opponentXuid { get; } = opponentXuid;

    [JsonName("deck")]
    public SerializableDeck Deck { get; } = deck;

    /// <summary>
    /// The caller's own dictionary, not a copy; null stays null.
    /// </summary>
    [JsonName("matchOptions")]
    public Dictionary<string, string>? MatchOptions { get; } = matchOptions;

    /// <inheritdoc cref="RequestMatchWithSpecificClient.Path"/>
    public string? Path { get; set; }

    /// <summary>
    /// Throws until the path is set.
    /// </summary>
    public object GetCancelMessage() => CancelMatchRequestWithSpecificClient.For(Path);
}
