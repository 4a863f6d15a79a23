using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.tournaments.live;
using vantrel.tournaments.messages;
using vantrel.ui.values;

namespace vantrel.tournaments.limited;

/// <summary>Until when the deck of a live round can be built.</summary>
/// <param name="nextMatches">When the server calls the player to their next match; null if nobody knows.</param>
/// <param name="calls">The match that waits for them already.</param>
public sealed class DeckDueData(ZarnTime? nextMatches, TournamentSynchronousGameNotificationLookup calls) : DataComponent
{
    /// <summary>A match that waits for the player gives them a little more.</summary>
    public ZarnTime? Due => Call?.ForceStartAt ?? nextMatches;

    /// <summary>To the match that waits for the player; null if none does.</summary>
    public TournamentV2MatchReady? Call => calls.MatchingNotifications is [{ Payload: TournamentV2MatchReady call }, ..] ? call : null;
}

/// <summary>
/// Shows how long the player can still build the deck of a live round. The match begins without asking them, so a deck that can be played is saved
/// right before. Just then their machine or line may stand still, or the deck may lack a card, so it is also saved some time earlier.
/// </summary>
public sealed class TimeToBuildDeck : Subscriber<DeckDueData>
{
    /// <summary>How many seconds before the match the deck is saved for the first time.</summary>
    private const double inGoodTime = 15;

    /// <summary>Is told, and hidden where nothing is due.</summary>
    [Authored]
    private SubscriptionProvider time = null!;

    private SessionProvider session = null!;
    private ZarnTime? shown;

    protected override void start() => session = SessionProvider.Find();

    protected override void update()
    {
        if (Model?.Due is not { } due || !session.Initialized)
        {
            return;
        }

        if (due != shown)
        {
            shown = due;
            time.Data = new DataComposition(new CountdownTimerData(due, useLocalTime: false));
            time.SetActive(true);
        }

        var left = (due - session.ServerTimeNow).TotalSeconds;

        if (left < inGoodTime)
        {
            Model.GetOne<OpenDeck>().SaveFor(due, isLast: left < OpenDeck.Ahead);
        }
    }
}
