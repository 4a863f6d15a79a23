using vrk.engine.drawing;

namespace vantrel.runs.line;

/// <summary>Shows an opponent's picture on the art beside it.</summary>
public sealed class RoundPortrait : VersionedSubscriber<ImageLookup>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Art>().Of = Model!.ImageName ?? "";
}
