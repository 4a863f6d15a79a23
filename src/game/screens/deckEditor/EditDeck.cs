using System.Collections;
using vantrel.context;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.tips;

namespace vantrel.deckEditor;

/// <summary>Leads the player to the screen on which they build a deck, and back. It ends when they have left that, whichever way.</summary>
/// <param name="config">The deck.</param>
/// <param name="afterSave">Leads them to the next screen; null for the one from which they came.</param>
/// <param name="hasUnsavedChanges">Whether the deck is worth saving as it is.</param>
public sealed class EditDeck(DeckBuilderConfig config, Func<Command>? afterSave = null, bool hasUnsavedChanges = false) : Command
{
    private readonly OpenDeck deck = config.Model.Composition.GetOne<OpenDeck>();

    private static bool isThere => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder;

    protected override IEnumerator execute()
    {
        var leave = new EndorseSceneTransition();
        yield return leave;

        if (!leave.Status.Succeeded || OpenDeck.Find() is not null)
        {
            yield break;
        }

        if (config.IsNewDeck)
        {
            TipProvider.RaiseIfAny(TipProvider.Player_Opens_A_New_Deck);

            // It would cover the way to the next one.
            TipProvider.UnderstoodIfAny(TipProvider.Player_Enters_Expedition_Deck_Select);
        }

        var cameFrom = VtrScenesUtil.GetCurrentVtrScene();
        ContextObjectUtil.CreateContextObject(OpenDeck.ContextName).Add(config);
        deck.Open(hasUnsavedChanges);

        try
        {
            yield return new SceneTransition(VtrScenes.DeckBuilder);

            while (isThere)
            {
                if (deck.IsLeaving)
                {
                    yield return goBack(cameFrom);
                }

                yield return null;
            }

            deck.Close();

            // Whoever only looks where a card is to be had goes on with the deck.
            if (!deck.IsLeaving && config.SelectedMode == DeckBuilderConfig.Mode.Collection && Finder.TryFind(out WayBack? way))
            {
                way.Remember(VtrScenes.DeckBuilder, editAgain);
            }
        }
        finally
        {
            deck.KeepIfLost();
            ContextObjectUtil.CleanupContextObject(OpenDeck.ContextName, warnIfMissing: false);
        }
    }

    /// <summary>Whether the deck is to be chosen there for a game. The game may have been called off meanwhile.</summary>
    private static bool isChosenFor(VtrScenes scene) => scene == VtrScenes.GameDeckSelect && ContextObjectUtil.HasContextObject(BaseSelectDeck.ContextName);

    private EditDeck? editAgain() =>
        deck.Saved is { } saved ? new EditDeck(new DeckBuilderConfig(deck.GetOne<DeckFormatData>(), saved), afterSave) : null;

    private IEnumerator goBack(VtrScenes cameFrom)
    {
        var leave = new EndorseSceneTransition();
        yield return leave;

        if (leave.Status.Succeeded)
        {
            // What they read first may have taken them longer than the game waited. The way to a run ends only once they leave that.
            var way = CommandUtil.Execute(
                afterSave?.Invoke() ?? new SceneTransition(isChosenFor(cameFrom) ? cameFrom : VtrScenes.DeckBuilderDeckSelect));
            yield return new While(() => isThere && !way.IsEnded);
        }

        // They may have to stay, or the other screen may not have opened.
        if (isThere)
        {
            deck.Stay();
        }
    }
}
