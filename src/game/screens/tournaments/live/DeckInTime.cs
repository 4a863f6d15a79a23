using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;
using vrk.core.decks;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>
/// Players can choose, and build, until their match begins by itself. Whoever hasn't said that they are ready by then comes with the deck that they
/// had before them last, on whichever screen, as they left it.
/// </summary>
/// <param name="game">The match.</param>
/// <param name="format">That of its decks.</param>
public sealed class DeckInTime(GameID game, DeckFormatID format)
{
    /// <summary>So many seconds before the time the server can still hear of the deck. Later it takes another one.</summary>
    public const double Ahead = 3;

    private readonly SynchronousMatchReadyNotificationLookup call = new(game);
    private DeckID? last;

    /// <summary>Whoever comes back to their machine later is led into the match already.</summary>
    private bool isTime => call.MatchingNotifications is [{ Payload: SynchronousMatchReadyNotification { ForceStartAt: var end } }, ..]
        && (end - SessionProvider.Find().ServerTimeNow).TotalSeconds is > 0 and < Ahead;

    /// <returns>Null as long as the match waits for the player, and if their deck can't be played.</returns>
    public DeckComponent? Find()
    {
        // On the way from one screen to the next it stays the same.
        if (Finder.TryFind(out DeckEditScene? builder))
        {
            last = builder.Model.DeckID;
        }
        else if (Finder.TryFind(out GameDeckSelector? choice) && choice.Model?.SelectedDeck is { } chosen)
        {
            last = chosen.DeckID;
        }

        // The server has to know it first. It may be a new one.
        if (!isTime || (builder.Exists() && (builder.SaveInTime() || !builder.IsLegal || DeckEditContext.Find() is { IsSaving: true })))
        {
            return null;
        }

        return last is not null && Decks.Find().All.TryGetValue(last, out var deck)
            && Finder.FindOrThrow<DeckValidationProvider>().Allows(deck, format, out _) ? deck : null;
    }
}
