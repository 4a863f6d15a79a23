using vantrel.cards;
using vantrel.data;

namespace vantrel.runs.line;

/// <summary>Has a screen that several kinds of runs share look as the one that it shows. Each mode stands there once at most.</summary>
public sealed class KorrinEventsForGameModes : Subscriber<GameModeData>
{
    [Authored]
    private ModeToEvent[] eventsByMode = [];

    protected override void modelChanged() => eventsByMode.SingleOrDefault(one => one.GameMode == Model!.Mode)?.Event.Invoke();

    public sealed class ModeToEvent
    {
        [Authored]
        public GameModes GameMode { get; set; } = GameModes.None;

        [Authored]
        public SceneEvent Event { get; } = new();
    }
}
