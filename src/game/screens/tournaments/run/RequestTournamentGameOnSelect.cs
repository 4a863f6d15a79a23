/*
 * Drives the buttons of a tournament's screen: dataChanged decides which of them show, and the two
 * Event_ methods run what the play button and its replacement do. Both store their command in
 * playCommand, which Validate reads, so neither starts anything while the other's command is
 * unfinished. A synchronous round is played from a pending notification, and other rounds go
 * through PlayTournamentGame.
 */
using System.Collections;
using vantrel.prompts;
using vantrel.tournaments.data;
using vantrel.tournaments.limited;
using vantrel.tournaments.live;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.tournaments.run;

/// <summary>
/// Begins the next match of the run. Where the player has no deck that can be played, another button leads them to that, or to the cards that they pick
/// for it.
/// </summary>
public sealed class RequestTournamentGameOnSelect : Subscriber, ISelectableValidator
{
    [Authored]
    private SceneObject validDeckButton = null!;

    [Authored]
    private SceneObject invalidDeckButton = null!;

    /// <summary>What that other button says.</summary>
    [Authored]
    private Text? invalidDeckWords;

    /// <summary>In place of both once the run is over.</summary>
    [Authored]
    private SceneObject? claimButton;

    /// <summary>Until then.</summary>
    [Authored]
    private SceneObject? giveUpButton;

    /// <summary>
    /// Null until the first press; afterwards the last command started, kept even when completed.
    /// </summary>
    private Command? playCommand;

    /// <summary>While a match is being asked for there is nothing to press.</summary>
    public bool Validate => playCommand is null or { Completed: true };

    public bool enabled => Enabled;

    /// <summary>
    /// False without data or without an entry, so a player who has no run is never sent to pick
    /// cards.
    /// </summary>
    private bool isPicking => Data?.GetOne<TournamentProgressData>().EntryID is { } run && DraftForTournament.IsOpen(run);

    public void Event_RequestTournamentGame()
    {
        if (!Validate || Data is not { } data || data.GetOne<TournamentProgressData>() is not { EntryID: { } run } progress)
        {
            return;
        }

        // In a synchronous round the match comes from a notification, so this must return before
        // an ordinary match is requested.
        if (data.GetOne<TournamentRoundData>().IsSynchronousRound)
        {
            playCalledMatch(data.GetOne<TournamentSynchronousGameNotificationLookup>());
            return;
        }

        // A null deck ID makes PlayTournamentGame open the deck selection first. That happens when
        // each match has its own deck, and also when the run has no deck yet.
        var choosesDeck = data.GetOne<TournamentLimitedFormatData>().HasDeckForEachMatch;
        playCommand = new PlayTournamentGame(
            run, VantrelTournamentUtil.GetCurrentDeckFormat(data.GetOne<IDComponent<TournamentID>>().ID), choosesDeck ? null : progress.Deck?.DeckID);
        CommandUtil.Execute(playCommand);
    }

    public void Event_ShowMessageThenEditInvalidDeck()
    {
        if (Validate && Data is { } data)
        {
            var id = data.GetOne<IDComponent<TournamentID>>().ID;
            // Open picks come first, as there is no finished deck to edit until they are done.
            // AsCommand turns the edit routine into a command, so that playCommand can block
            // further presses during it.
            playCommand = isPicking ? TournamentCommands.GetEnterTournamentCommand(id) : edit(id).AsCommand();
            CommandUtil.Execute(playCommand);
        }
    }

    protected override void dataChanged()
    {
        var isOver = Data!.GetOne<TournamentRunData>().CurrentRunComplete;
        // Only an editable limited deck is checked; others count as valid. Open picks make it
        // invalid whatever the deck. While the run goes on exactly one of the two buttons shows,
        // and once it is over neither does.
        var isValid = !isPicking && (!Data!.GetOne<TournamentLimitedFormatData>().HasEditableLimitedDeck
            || VantrelTournamentUtil.IsTournamentDeckValid(Data!.GetOne<TournamentProgressData>().Deck, Data!.GetOne<IDComponent<TournamentID>>().ID));
        validDeckButton.SetActive(isValid && !isOver);
        invalidDeckButton.SetActive(!isValid && !isOver);

        if (invalidDeckWords.Exists())
        {
            invalidDeckWords.Key = isPicking ? "tournaments.draft.go" : "tournaments.deck.build";
        }

        if (claimButton.Exists())
        {
            claimButton.SetActive(isOver);
        }

        if (giveUpButton.Exists())
        {
            giveUpButton.SetActive(!isOver);
        }
    }

    private void playCalledMatch(TournamentSynchronousGameNotificationLookup calls)
    {
        // The lookup is searched only once its Version is above 0, the same condition under which
        // the scene data reads it.
        if (calls.Version > 0 && calls.FirstMatchingNotification<TournamentV2MatchReady>() is { } call)
        {
            playCommand = SynchronousMatchPrompt.MakeReadyCommand(call);
            CommandUtil.Execute(playCommand);
        }
        else
        {
            Log.Error("Attempted to play synchronous round tournament game, but no match ready notification is pending");
        }
    }

    /// <summary>
    /// The prompt is yielded first, so the editor opens only after the player has closed the
    /// explanation.
    /// </summary>
    private static IEnumerator edit(TournamentID id)
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("dialog.joinqueuefailed.invaliddeck.body"));
        yield return new EditLimitedTournamentDeck(id);
    }
}
