/*
 * Asks one particular player for a match, and has no path until ZarnMatchmakingSource stores the
 * one that MatchRequestSent brings.
 */
using vrk.core.account;
using vrk.core.decks;

namespace vrk.core.matchmaking.messages;

public sealed class RequestMatchWithSpecificClient(AccountID opponentID, SerializableDeck deck, Dictionary<string, string>? matchOptions)
    : NetworkMessageEvent, IRequestToPlayer
{
    [JsonName("deck")]
    public SerializableDeck Deck { get; } = deck;

    [JsonName("matchOptions")]
    public Dictionary<string, string>? MatchOptions { get; } = matchOptions;

    [JsonName("opponentID")]
    public AccountID OpponentID { get; } = opponentID;

    /// <summary>What the server calls the request. It tells when it confirms it.</summary>
    public string? Path { get; set; }

    /// <summary>
    /// Throws while the path is null or empty; TryCancelRequest checks that first and returns
    /// false.
    /// </summary>
    public object GetCancelMessage() => CancelMatchRequestWithSpecificClient.For(Path);
}
