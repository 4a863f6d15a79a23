using vrk.core.decks;
using vrk.core.match;

namespace vrk.core.matchmaking.messages;

/// <summary>Asks for a match against the server's own opponent.</summary>
[VrkJsonMessage]
public class RequestSinglePlayerMatch : IZarnRequest
{
    public RequestSinglePlayerMatch()
    {
    }

    /// <param name="solitaireID">Which one.</param>
    /// <param name="deck">Null for the deck that the server gives.</param>
    /// <param name="options">What the match is played for, and whatever else the server has to know.</param>
    public RequestSinglePlayerMatch(SolitaireID? solitaireID, SerializableDeck? deck = null, IReadOnlyDictionary<string, string>? options = null)
    {
        (SolitaireID, Deck) = (solitaireID, deck);
        MatchOptions = new(options ?? new Dictionary<string, string>());

        if (solitaireID is not null)
        {
            MatchOptions["SolitaireID"] = solitaireID.ToString();
        }
    }

    [JsonName("deck")]
    public SerializableDeck? Deck { get; set; }

    [JsonName("solitaireID")]
    public SolitaireID? SolitaireID { get; set; }

    [JsonName("matchOptions")]
    public Dictionary<string, string> MatchOptions { get; set; } = [];
}

/// <inheritdoc/>
public sealed class VantrelRequestSinglePlayerMatch : RequestSinglePlayerMatch
{
    public VantrelRequestSinglePlayerMatch()
    {
    }

    /// <inheritdoc/>
    public VantrelRequestSinglePlayerMatch(SolitaireID? solitaireID, SerializableDeck? deck = null, IReadOnlyDictionary<string, string>? options = null)
        : base(solitaireID, deck, options)
    {
    }
}
