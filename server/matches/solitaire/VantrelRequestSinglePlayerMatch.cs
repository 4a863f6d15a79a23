/*
 * Answers a wish for a match by letting Solitaires.FindAny look for one and beginning what it
 * finds. Write turns the same request back into text, so that it can be asked again.
 */
using System.Text;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.matches.solitaire;

/// <summary>The player wants to play against one of the server's own opponents.</summary>
internal sealed class VantrelRequestSinglePlayerMatch : Request
{
    public SerializableDeck? Deck { get; init; }

    public required Guid SolitaireID { get; init; }

    public Dictionary<string, string> MatchOptions { get; init; } = [];

    /// <summary>As clients write it once more, to play again.</summary>
    public string Write() => Encoding.UTF8.GetString(Json.Write(Envelope.Of(this)));

    protected override void Answer(Session session, Account account)
    {
        var found = Solitaires.FindAny(session.Server, account, this);
        // A reason is a refusal: either nothing was found for this player, or Begin gave one. Null
        // means that the match began, and then nothing is sent from here.
        var reason = found is null
            ? "matchmaking.error.LockedQueue"
            : session.Server.Matches.Begin(session, found.Setup, found.Purpose, found.Mode, found.Opponent);

        if (reason is not null)
        {
            session.Send(new MatchQueueJoinFailed(reason));
        }
    }
}
