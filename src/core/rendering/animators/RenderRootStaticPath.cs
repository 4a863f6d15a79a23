namespace vrk.core.rendering.animators;

/// <summary>A node of an effect that its clips lead along a way.</summary>
public sealed class RenderRootStaticPath : Component
{
    /// <summary>Where the way ends, in the space of the effect's own object.</summary>
    [Authored("animationEndPoint")]
    public Vector3 AnimationEndPoint { get; private set; }
}
