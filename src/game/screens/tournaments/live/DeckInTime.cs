using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;
using vrk.core.decks;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>
/// Players can choose, and build, until their match begins by itself. Whoever hasn't said that they are ready by then comes with the deck that they
/// have before them, on whichever screen, as they left it.
/// </summary>
/// <param name="game">The match.</param>
/// <param name="format">That of its decks.</param>
public sealed class DeckInTime(GameID game, DeckFormatID format)
{
    private readonly SynchronousMatchReadyNotificationLookup call = new(game);

    /// <returns>Null as long as the match waits for the player, and if their deck can't be played.</returns>
    public DeckComponent? Find()
    {
        // Whoever comes back to their machine later is led into the match already.
        if (call.MatchingNotifications is not [{ Payload: SynchronousMatchReadyNotification { ForceStartAt: var start } }, ..]
            || (start - SessionProvider.Find().ServerTimeNow).TotalSeconds is <= 0 or >= OpenDeck.Ahead)
        {
            return null;
        }

        var deck = OpenDeck.Find() is { } open ? open.SaveFor(start) : Finder.TryFind(out GameDeckSelector? choice) ? choice.Model?.SelectedDeck : null;

        // One that is only in a file the server doesn't know.
        return deck is not null && Decks.Find().All.ContainsKey(deck.DeckID)
            && Finder.FindOrThrow<DeckValidationProvider>().Allows(deck, format, out _) ? deck : null;
    }
}
