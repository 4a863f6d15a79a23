/*
 * Hands out the same authored path on each call.
 */
using vrk.core.animation;

namespace vantrel.match.effects.paths;

public sealed class SinglePathSource : PathSource
{
    [Authored]
    private PathAnimator Curve = null!;

    public override PathAnimator GetPath() => Curve;
}
