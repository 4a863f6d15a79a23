/*
 * Plays the server's part between two games: Offer puts a sideboard choice before the player
 * through Selection, and other methods change the ready and win data that CurrentMatch holds.
 * Choose and ChangeMind act on the choice first and then set the player's ready flag themselves.
 */
using vantrel.match.selection.messages;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.decks;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.scenes;

/// <summary>The time between two games of a match: the server's part, and the player's choice of a deck.</summary>
public sealed class SidedeckingDemo : Component
{
    private int counter;

    private static CurrentMatch match => Finder.FindOrThrow<CurrentMatch>();

    /// <summary>
    /// Null when the current choice is of another kind; Choose and ChangeMind then change the ready
    /// flag alone.
    /// </summary>
    private static ISideboardChoice? choice => Finder.FindOrThrow<Selection>().CurrentChoice as ISideboardChoice;

    /// <summary>The player has lost the last game, and this much time for the next deck.</summary>
    public void Offer(int seconds)
    {
        var selection = Finder.FindOrThrow<Selection>();
        // An offer still open is ended before the next begins. Seconds become milliseconds, 90 to
        // 90000, and the counter gives each offer a higher number, from 1 on.
        selection.EndOffer();
        selection.BeginOffer(new VantrelSideboardSelectionRequired
        {
            GameID = match.GameID, Loser = true, OfferLength = seconds * 1000, Counter = ++counter, Deck = new SerializableDeck(),
        });
    }

    public void Choose()
    {
        choice?.SelectDeck(choice.InitialDeck!);
        set(match.Player1AccountID!, isReady: true);
    }

    public void ChangeMind()
    {
        choice?.Unready();
        set(match.Player1AccountID!, isReady: false);
    }

    public void OpponentIsReady() => set(match.Player2AccountID!, isReady: true);

    public void OpponentWins() => match.SidedeckData!.GetOne<WinLossData>().UpdateWinners([match.Player2AccountID!]);

    protected override void OnStarted() => Offer(90);

    private static void set(AccountID player, bool isReady)
    {
        var ready = match.SidedeckData!.GetOne<SidedeckReadyData>();

        if (isReady)
        {
            ready.ReadyPlayer(player);
        }
        else
        {
            ready.UnreadyPlayer(player);
        }
    }
}
