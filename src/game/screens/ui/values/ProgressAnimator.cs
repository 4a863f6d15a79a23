using vantrel.data;
using vrk.engine.animation;

namespace vantrel.ui.values;

/// <summary>Tells the <see cref="Animator"/> on its object how much is done, from 0 to 1.</summary>
public sealed class ProgressAnimator : VersionedSubscriber<ProgressLookup>
{
    private static readonly int progress = Animator.HashOf("Progress");

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Animator>().SetFloat(progress, Model!.PartDone);
}
