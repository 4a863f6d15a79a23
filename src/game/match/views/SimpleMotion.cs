using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.engine.animation;

namespace vantrel.match.views;

/// <summary>Moves a card straight to its place.</summary>
public sealed class SimpleMotion : MotionRequester
{
    protected override float Duration => 0.3f;

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (dataToAnimate is null)
        {
            throw new InvalidOperationException($"Animation on {Name} was not initialized properly");
        }

        // One that nobody has placed has nowhere to go, and stays hidden.
        if (cards.TryGetValue(dataToAnimate, out var configuration))
        {
            var target = configuration.Transform;
            var position = Vector3.Lerp(origin.position, target.position, Easing.InOutCubic(percentComplete));
            move(configuration, GlobalTransform.Lerp(origin, target, percentComplete) with { position = position });
        }
    }
}
