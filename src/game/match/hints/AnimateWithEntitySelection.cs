using vantrel.animation;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.hints;

/// <summary>Fades what is beside it in while the player is asked to choose among things of the match.</summary>
public sealed class AnimateWithEntitySelection : Component
{
    private AnimatedBlend blend = null!;

    protected override void OnStarted() => blend = this.GetComponentOrThrow<AnimatedBlend>();

    protected override void OnFrame()
    {
        if (Finder.TryFind(out Selection? selection))
        {
            blend.BlendAmount = selection.CurrentOffer is IEntityListSelection ? 1 : 0;
        }
    }
}
