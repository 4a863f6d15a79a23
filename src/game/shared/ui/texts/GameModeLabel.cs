using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>Says what a game is played for.</summary>
public sealed class GameModeLabel : VersionedSubscriber<GameModeData>
{
    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Text>().Key = $"gameMode.select.{Model!.Mode.ToString().ToLowerInvariant()}.title";
}
