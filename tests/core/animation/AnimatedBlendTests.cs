/*
 * Checks that AnimatedBlend moves an animator's float gradually towards a new BlendAmount, while
 * the initial amount is simply there without blending.
 */
using vrk.core.animation;
using vrk.engine.animation;
using vrk.testing;

namespace vrk.core.tests.animation;

public sealed class AnimatedBlendTests
{
    [Fact]
    public void Blend_TakesAsLongAsTheChangeIsLarge()
    {
        using var game = new HeadlessGame();
        var blend = game.Build<AnimatedBlend>(
            "<AnimatedBlend blendAmount='0.25'/><Animator><Controller floats='Blend'><States><State name='Only'/></States></Controller></Animator>");
        var animator = blend.GetComponent<Animator>()!;
        game.RunFrames(12);
        Assert.Equal((false, 0.25f), (blend.Blending, animator.GetFloat("Blend")));

        blend.BlendAmount = 1;
        game.RunFrames(20);
        Assert.True(blend.Blending);
        // The way from 0.25 to 1 is still under way after 20 frames and finished after 24.
        Assert.InRange(animator.GetFloat("Blend"), 0.7f, 0.95f);
        game.RunFrames(4);
        Assert.Equal((false, 1), (blend.Blending, animator.GetFloat("Blend")));
    }
}
