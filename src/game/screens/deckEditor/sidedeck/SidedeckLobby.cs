using System.Collections;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.state;
using vrk.core.decks;
using vrk.core.loader;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.deckEditor.sidedeck;

/// <summary>
/// Has players change their decks between two games of a match. They do that above the board, on which the next game begins as soon as
/// everybody is ready or the time is over.
/// </summary>
public sealed class SidedeckLobby : Component
{
    private const string scene = "Sidedeck";

    private StepTask? open;

    /// <summary>The one that the player changes between two games; null before the first time.</summary>
    public DeckBuilderConfig? Deck { get; private set; }

    private static ISideboardChoice? choice => Selection.Get().CurrentChoice as ISideboardChoice;

    protected override void OnFrame()
    {
        // The player sees first how the last game ended.
        if (open is not { IsEnded: false } && choice is not null && !Finder.FindOrThrow<MatchCommandQueue>().Active)
        {
            open = StartTask(show(choice));
        }
    }

    private IEnumerator show(ISideboardChoice asked)
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        var flavor = match.QueueMode == cards.GameModes.Expedition ? DeckFormatData.EXPEDITION_FLAVOR : DeckFormatData.DefaultDeckFlavor;
        var deck = VantrelDecks.Create(asked.InitialDeck ?? new SerializableDeck());
        TrackedPiles.Begin(deck);
        Deck = new DeckBuilderConfig(DeckBuilderConfig.Mode.Sidedeck, deck, new EditSidedeck(match.GameID!, flavor));
        var asking = Loader.LoadSceneAsync(scene, LoadMode.Additive).AsCommand();
        yield return asking;

        while (asking.Result is { IsDone: false })
        {
            yield return null;
        }

        while (choice == asked)
        {
            yield return null;
        }

        if (asking.Result?.Scene is { } shown)
        {
            Engine.Current.Scenes.Unload(shown);
        }
    }
}
