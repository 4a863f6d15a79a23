/*
 * Deletes a deck in a fixed order, with each step able to end the command: a deck in use by an
 * event is refused, then the player is asked, then the server. Local records are cleared only
 * after the server has agreed, so a refusal or failure leaves them as they were. Deleted turns
 * true at the very end, so callers should read it once the command has finished.
 */
using System.Collections;
using vantrel.data;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.prompts;
using vantrel.runs;
using vrk.core.decks;

namespace vantrel.decks.commands;

/// <summary>Deletes one of the player's decks if they really want it, and forgets what was kept about it.</summary>
public sealed class DeleteDeckCommand(DeckComponent deck) : Command
{
    /// <summary>False if the player or the server didn't want it.</summary>
    public bool Deleted { get; private set; }

    protected override IEnumerator execute()
    {
        var name = deck.GetOne<NameLookup>().Name ?? "";

        if (Finder.TryFind(out GameModeProvider? runs) && runs.IsEventDeck(deck, out var mode))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(
                L.LT("deckbuilder.dialog.deckinuse.body", name, L.LT($"gameMode.select.{mode.ToLowerInvariant()}.title")),
                "deckbuilder.dialog.deckinuse.header"));
            yield break;
        }

        var question = BinaryPrompt.BeforeLoss(
            L.LT("deckbuilder.dialog.confirmdeletedeck.body", name), "prompt.generic.no", "decks.delete", "deckbuilder.dialog.confirmdeletedeck.header");
        question.PromptData.Add(new BasicImage(deck.GetOne<ImageLookup>().ImageName));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (!question.Result)
        {
            yield break;
        }

        var deletion = new DeleteDeckFromServer(deck.DeckID);
        yield return deletion;

        if (!deletion.Success)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(L.LT("decks.deleteFailed", name)));
            yield break;
        }

        Finder.FindOrThrow<DeckLastEditedTimes>().Forget(deck.DeckID);
        var preferred = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>();

        // A deck can have several flavors and be the preferred one for only some of them. Where
        // another deck or none is preferred, the comparison isn't true and that choice stays.
        foreach (var flavor in DeckFlavors.Of(deck).Where(flavor => preferred.GetDeckByFlavor(flavor)?.Equals(deck.DeckID) == true))
        {
            preferred.ClearPreferredDeck(flavor);
        }

        Deleted = true;
    }
}
