using System.Collections;
using vantrel.context;
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.tips;
using vantrel.tournaments.limited;
using vrk.core.decks;

namespace vantrel.deckEditor;

/// <summary>
/// Has the player build a deck, and ends when they have left the screen on which that is done. Changes go only if they have said so: whoever was led
/// away unasked finds them saved.
/// </summary>
/// <param name="config">The deck.</param>
/// <param name="afterSave">Leads them to the next screen; null for the one from which they came.</param>
/// <param name="hasUnsavedChanges">Whether the deck is worth saving as it is.</param>
public sealed class EditDeck(DeckBuilderConfig config, Func<Command>? afterSave = null, bool hasUnsavedChanges = false) : Command
{
    protected override IEnumerator execute()
    {
        var leave = new EndorseSceneTransition();
        yield return leave;

        if (!leave.Status.Succeeded || ContextObjectUtil.HasContextObject(DeckEditContext.ContextName))
        {
            yield break;
        }

        var provider = Finder.FindOrThrow<EditDeckProvider>();
        var edit = ContextObjectUtil.CreateContextObject(DeckEditContext.ContextName).Add(new DeckEditContext(config.IsNewDeck));

        if (config.IsNewDeck)
        {
            TipProvider.RaiseIfAny(TipProvider.Player_Opens_A_New_Deck);

            // It would cover the way to the next one.
            TipProvider.UnderstoodIfAny(TipProvider.Player_Enters_Expedition_Deck_Select);
        }

        var (cameFrom, hasEnded) = (VtrScenesUtil.GetCurrentVtrScene(), false);
        provider.Config = config;
        provider.UnsavedChanges = hasUnsavedChanges;

        try
        {
            yield return new SceneTransition(VtrScenes.DeckBuilder);

            while (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder)
            {
                if (edit.Completed)
                {
                    yield return goOn(edit, cameFrom);
                    hasEnded = VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.DeckBuilder;
                }

                yield return null;
            }

            // The deck of a live round is saved in time, if it can be played.
            if (provider is { UnsavedChanges: true, GivesChangesUp: false } && !config.Model.Composition.Has<DeckDueData>()
                && Finder.TryFind(out SessionProvider? session) && session.Initialized)
            {
                CommandUtil.Execute(new SaveDeck(config.Model, edit));
            }

            // Whoever only looks where a card is to be had goes on with the deck.
            if (!hasEnded && config.SelectedMode == DeckBuilderConfig.Mode.Collection && Finder.TryFind(out WayBack? way))
            {
                way.Remember(VtrScenes.DeckBuilder, editAgain);
            }
        }
        finally
        {
            ContextObjectUtil.CleanupContextObject(DeckEditContext.ContextName, warnIfMissing: false);

            if (provider.Exists())
            {
                (provider.Config, provider.UnsavedChanges) = (null, false);
            }
        }
    }

    private EditDeck? editAgain() => config.Model.DeckID is { } id && Decks.Find().All.TryGetValue(id, out var deck)
        ? new EditDeck(new DeckBuilderConfig(config.Model.Composition.GetOne<DeckFormatData>(), deck))
        : null;

    /// <summary>Whether the deck is to be chosen there for a game. The game may have been called off meanwhile.</summary>
    private static bool isChosenFor(VtrScenes scene) => scene == VtrScenes.GameDeckSelect && ContextObjectUtil.HasContextObject(BaseSelectDeck.ContextName);

    private IEnumerator goOn(DeckEditContext edit, VtrScenes cameFrom)
    {
        if (!edit.ForceSkipSceneChangeEndorsement)
        {
            var leave = new EndorseSceneTransition();
            yield return leave;

            if (!leave.Status.Succeeded)
            {
                edit.Reset();
                yield break;
            }
        }

        if (config.Model is { IsPlayersOwn: true, DeckID: { } deck })
        {
            Finder.FindOrThrow<EditDeckProvider>().NoteDeck(deck);
        }

        // What they read first may have taken them longer than the game waited.
        yield return afterSave?.Invoke() ?? new SceneTransition(isChosenFor(cameFrom) ? cameFrom : VtrScenes.DeckBuilderDeckSelect);

        // The other screen may not have opened.
        edit.Reset();
    }
}
