using vrk.core.animation;

namespace vantrel.match.effects.paths;

/// <summary>Gives what flies to a target its way. Each flight gets a copy.</summary>
public abstract class PathSource : Component
{
    public abstract PathAnimator GetPath();
}
