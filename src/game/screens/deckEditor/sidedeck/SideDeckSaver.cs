/*
 * Turns a request and its later answer over the network into one coroutine. Solicit sends the
 * edited deck through the current sideboard choice and then polls sideDeckSaved, which the two
 * take handlers set when the match answers. A refusal also leaves a prompt, which Solicit shows
 * before it ends. Callers read Success and Cancelled once Active is false again.
 */
using System.Collections;
using vantrel.decks.formats;
using vantrel.match.flow.entities;
using vantrel.match.state;
using vantrel.prompts;
using vrk.core.decks;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using static vantrel.prompts.DeckBuilderMessagePrompt.DeckBuilderMessageChoice;

namespace vantrel.deckEditor.sidedeck;

/// <summary>Hands the deck that the player has built between two games to the match, and tells them if it isn't taken.</summary>
public sealed class SideDeckSaver : Component
{
    private SessionProvider session = null!;
    /// <summary>
    /// Null until the match has answered, then whether it took the deck; Solicit waits while it is
    /// null.
    /// </summary>
    private bool? sideDeckSaved;
    private DeckBuilderMessagePrompt? failedMessagePrompt;

    /// <summary>The match has the deck.</summary>
    public bool Success { get; private set; }

    /// <summary>The player has read why not, and goes on building.</summary>
    public bool Cancelled { get; private set; }

    /// <summary>The match hasn't answered yet.</summary>
    public bool Active { get; private set; }

    private static ISideboardChoice? choice => Selection.Get().CurrentChoice as ISideboardChoice;

    /// <summary>Nothing happens if the time for it is over.</summary>
    public IEnumerator Solicit()
    {
        // A second call during a wait ends here and leaves the fields of the running one alone.
        if (Active || choice is not { } asked)
        {
            yield break;
        }

        (Active, Success, Cancelled, sideDeckSaved, failedMessagePrompt) = (true, false, false, null, null);
        // The fields are cleared before the deck is sent, so an answer already noted for an
        // earlier deck can't end this wait at once.
        asked.SelectDeck(Finder.FindOrThrow<DeckEditScene>().Model.AsSerializableDeck());

        // If the choice goes away or another takes its place first, sideDeckSaved stays null, and
        // Success ends up false without a prompt.
        while (sideDeckSaved is null && choice == asked)
        {
            yield return null;
        }

        if (failedMessagePrompt is not null)
        {
            choice?.Unready();
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, failedMessagePrompt);
            Cancelled = true;
        }

        (Success, Active) = (sideDeckSaved == true, false);
    }

    protected override void OnCreated()
    {
        session = SessionProvider.Find();
        session.AddListener<SideboardSaved>(take);
        session.AddListener<SideboardSaveFailed>(take);
    }

    protected override void OnDestroyed()
    {
        session.RemoveListener<SideboardSaved>(take);
        session.RemoveListener<SideboardSaveFailed>(take);
    }

    /// <summary>
    /// Both handlers drop messages that carry the ID of another game.
    /// </summary>
    private static bool isCurrent(GameID? game) => game == Finder.FindOrThrow<CurrentMatch>().GameID;

    private void take(SideboardSaved message)
    {
        if (isCurrent(message.GameID))
        {
            choice?.Ready();
            TrackedPiles.Begin(new DeckComponent(message.Deck));
            (Success, sideDeckSaved) = (true, true);
        }
    }

    private void take(SideboardSaveFailed message)
    {
        if (!isCurrent(message.GameID))
        {
            return;
        }

        sideDeckSaved = false;

        if (message.ConsistencyFailed)
        {
            Log.Error("Sidedeck save failed with a consistency check failure! We likely didn't send up the right sidedeck contents.");
        }

        // Without a validation, or with nothing to describe in it, this is empty and the prompt
        // shows the general text alone.
        var reasons = ValidationError.Describe(message.Validation?.Results ?? []).ToArray();
        failedMessagePrompt = new DeckBuilderMessagePrompt(
            "deckbuilder.decksave.failed.header",
            reasons.Length > 0 ? string.Join('\n', reasons.Prepend(L.LT("deckbuilder.sidedeck.savefailed.reasons"))) : L.LT("deckbuilder.sidedeck.savefailed"),
            ChoiceCancel);
    }
}
