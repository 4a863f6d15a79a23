/*
 * Raises the events of the flavours that are open in the current game mode, once, in a task begun
 * when the component starts. Event games and servers without data version 1_52 are settled at once
 * from the selector's own data. Otherwise the task waits for the validation formats and takes the
 * flavours from them.
 */
using System.Collections;
using vantrel.cards;
using vantrel.content;
using vantrel.decks.formats;

namespace vantrel.decks.select.display;

/// <summary>Shows the flavours between which the player can choose for the coming game.</summary>
public sealed class EventsForDeckSelectGameMode : Component
{
    [Authored]
    private List<EventsForFlavor> flavorEvents = [];

    /// <summary>There is nothing to choose.</summary>
    [Authored("defaultFlavorState")]
    private SceneEvent defaultFlavorState { get; } = new();

    protected override void OnStarted() => StartTask(show());

    private IEnumerator show()
    {
        var game = Finder.FindOrThrow<IDeckSelector>().DeckFormatData;

        if (game.GameMode == GameModes.Event || !Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"))
        {
            // Casual and Ranked let every flavour through; in other modes just the game's own
            // flavour passes.
            raise(flavor => flavor == game.DeckFlavor || game.GameMode is GameModes.Casual or GameModes.Ranked);
            yield break;
        }

        var formats = Finder.FindOrThrow<DeckValidationProvider>();

        // The choices are read from the formats, so the task looks again each frame until they are
        // initialized.
        while (!formats.Initialized)
        {
            yield return null;
        }

        if (formats.GetGameModeFormatInfo(game.GameMode.ToString()) is { } choices)
        {
            raise(flavor => choices.Any(choice => choice.FlavorName == flavor));
        }
        else
        {
            // Reached when the mode has no format info at all; an empty list of choices raises
            // nothing.
            defaultFlavorState.Invoke();
        }
    }

    private void raise(Predicate<string> isWanted)
    {
        foreach (var events in flavorEvents.FindAll(events => isWanted(events.FlavorName)))
        {
            events.HasFlavor.Invoke();
        }
    }
}
