/*
 * Agrees to a match that another player asked for; the path is given from the start, so it can be
 * taken back before MatchRequestSent arrives.
 */
using vrk.core.account;
using vrk.core.decks;

namespace vrk.core.matchmaking.messages;

public sealed class AcceptMatchWithSpecificClient(string path, AccountID opponentID, SerializableDeck deck)
    : NetworkMessageEvent, IRequestToPlayer
{
    [JsonName("deck")]
    public SerializableDeck Deck { get; } = deck;

    [JsonName("opponentID")]
    public AccountID OpponentID { get; } = opponentID;

    /// <summary>What the server calls the request.</summary>
    [JsonName("path")]
    public string? Path { get; set; } = path;

    /// <summary>
    /// Throws if the path is null or empty.
    /// </summary>
    public object GetCancelMessage() => CancelMatchRequestWithSpecificClient.For(Path);
}
