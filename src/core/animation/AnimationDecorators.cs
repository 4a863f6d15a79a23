using vrk.core.rendering.animators;

namespace vrk.core.animation;

public static class AnimationDecorators
{
    /// <summary>A command that waits for an effect: <c>yield return effect.Run()</c></summary>
    public static RunRenderAnimator Run(this RenderAnimator effect) => new(effect);
}
