using vantrel.data;
using vantrel.ui.values;

namespace vantrel.runs.line;

/// <summary>Says in a line what a kind of run is about.</summary>
public sealed class GameModeNote : TextRenderer<GameModeData>
{
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => setText(L.LT($"runs.note.{Model!.Mode}"));
}
