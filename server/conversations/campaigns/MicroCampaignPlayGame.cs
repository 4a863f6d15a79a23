/*
 * Checks that a node has a match and is open to the player, settles which deck is played, and
 * hands both to server.Matches.Begin. Each failed check sends its own refusal and returns, so no
 * match begins before all have passed.
 */
using System.Text;
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.campaigns.road;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns;

/// <summary>The player wants to play a match of a campaign, or a puzzle.</summary>
internal sealed class MicroCampaignPlayGame : Request
{
    [JsonPropertyName("CampaignID")]
    public Guid? CampaignID { get; init; }

    [JsonPropertyName("NodeID")]
    public required Guid NodeID { get; init; }

    /// <summary>One of the player's decks, where they choose one.</summary>
    [JsonPropertyName("DeckID")]
    public Guid? DeckID { get; init; }

    [JsonPropertyName("TotemID")]
    public Guid? TotemID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (server, cards) = (session.Server, session.Server.Cards);

        // Refuses unknown nodes, scenes, which have no match, and locked nodes alike. A completed
        // node passes, so it can be played again.
        if (server.Content.Get<Campaigns>().Find(NodeID) is not var (_, node)
            || node.Match is not { } match
            || Progress.StatusOf(account, server, node) == Progress.Unavailable)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.LockedQueue"));
            return;
        }

        // A DeckID sent for a match that offers no choice is ignored, not refused.
        var bringsDeck = match.ChoosesDeck || (DeckID is not null && match is RoadMatch { IsForChoice: true });
        // Only provisional if the player brings a deck: setup and player are then both replaced
        // below.
        var setup = match is RoadMatch { Lent: not null } road && !bringsDeck
            ? Situation.Of(account).Shorten(road.SetupAgainstLent(cards.Set, server.Chance), cards.Set)
            : match.Setup;
        var player = new Entrant(session, setup.One.Deck);

        if (bringsDeck)
        {
            // A missing DeckID ends here too, as no deck equals null.
            if (PlayerDecks.Of(account, cards).Find(deck => deck.DeckID == DeckID) is not { IsWhole: true } deck)
            {
                session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidDeck"));
                return;
            }

            if (DeckRules.Check(deck, DeckFormat.Constructed, account, cards) is { Valid: false } faults)
            {
                session.Send(new DeckNotValidForQueue(deck.DeckID, faults));
                return;
            }

            // The Entrant is made anew with the setup because it takes its deck from setup.One.
            setup = Situation.Of(account).Shorten(match.SetupAgainst(PlayerSetup.Of(deck, cards.Set), server.Chance), cards.Set);
            player = new Entrant(session, setup.One.Deck) { Chosen = deck };
        }

        // The options are copied before this request is added as RetryCommand, so the dictionary
        // in solitaire.Purpose stays as it was.
        var solitaire = match.Solitaire(cards.Set);
        var purpose = solitaire.Purpose with
        {
            Options = new Dictionary<string, string>(solitaire.Purpose.Options) { ["RetryCommand"] = Encoding.UTF8.GetString(Json.Write(Envelope.Of(this))) },
        };

        // Null means that the match has begun; anything else is the reason for the refusal.
        if (server.Matches.Begin(player, setup, purpose, solitaire.Mode, solitaire.Opponent) is { } reason)
        {
            session.Send(new MatchQueueJoinFailed(reason));
        }
    }
}
