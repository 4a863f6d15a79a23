using vantrel.data;
using vrk.core.util;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>Shows as much of the picture or panel on its object as is done.</summary>
public sealed class ProgressSprite : VersionedSubscriber<ProgressLookup>
{
    /// <summary>Beyond the last tier there is no goal, and everything is done.</summary>
    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Visual>().Fill = Model!.Max > 0 ? Math.Clamp(Model.Progress, 0, 1) : Model.Current > 0 ? 1 : 0;
}
