/*
 * Tells the authored renderers, once at the start, whether the selector's game mode is among
 * theirs. The mode is read from the selector at that moment and not followed afterwards.
 */
using vantrel.cards;

namespace vantrel.decks.select.display;

/// <summary>Shows for which game the player chooses a deck.</summary>
public sealed class RenderGameDeckSelectGameMode : Component
{
    [Authored]
    private GameModeRenderer[] gameModeRenderers = [];

    protected override void OnStarted()
    {
        var game = Finder.FindOrThrow<IDeckSelector>().DeckFormatData;

        foreach (var renderer in gameModeRenderers)
        {
            var isActive = renderer.Modes.Contains(game.GameMode);
            // Both events go out in either case with opposite values, so a renderer whose Modes
            // are empty gets false here and true in the next.
            renderer.OnModeActive.Invoke(isActive);
            renderer.OnModeInactive.Invoke(!isActive);
        }
    }

    public sealed class GameModeRenderer
    {
        [Authored]
        public GameModes[] Modes { get; private set; } = [];

        [Authored("onModeActive")]
        public SceneEvent<bool> OnModeActive { get; } = new();

        [Authored("onModeInactive")]
        public SceneEvent<bool> OnModeInactive { get; } = new();
    }
}
