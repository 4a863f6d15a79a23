/*
 * Accepts a match against one given opponent with the deck to play, and can build the message that
 * cancels it.
 */
using vrk.core.account;
using vrk.core.data.JSON;
using vrk.core.deck;
using vrk.core.matchmaking;

namespace vrk.core.data.matchmaking.messages;

public sealed class AcceptMatchWithSpecificClient(string path, AccountID opponentID, SerializableDeck deck)
    : NetworkMessageEvent, ICancellableZarnRequest
{
    [JsonName("deck")]
    public SerializableDeck Deck { get; } = deck;

    [JsonName("opponentID")]
    public AccountID OpponentID { get; } = opponentID;

    /// <summary>What the server calls the request.</summary>
    [JsonName("path")]
    public string? Path { get; set; } = path;

    /// <summary>
    /// Path can change after construction; the cancel message takes the value it has at this call.
    /// </summary>
    public object GetCancelMessage() => CancelMatchRequestWithSpecificClient.For(Path);
}
