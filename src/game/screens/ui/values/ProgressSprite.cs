using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>Shows as much of the picture or panel on its object as is done.</summary>
public sealed class ProgressSprite : VersionedSubscriber<ProgressLookup>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Visual>().Fill = Model!.PartDone;
}
