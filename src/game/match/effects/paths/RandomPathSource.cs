using vrk.core.animation;

namespace vantrel.match.effects.paths;

/// <summary>Several that fly together don't take the same way.</summary>
public sealed class RandomPathSource : PathSource
{
    [Authored]
    private PathAnimator[] Curves = [];

    public override PathAnimator GetPath() => Curves[Random.Shared.Next(Curves.Length)];
}
