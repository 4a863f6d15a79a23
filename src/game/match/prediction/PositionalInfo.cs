using vrk.core.match;
using vrk.core.rendering.animators;
using vrk.core.ui.space;

namespace vantrel.match.prediction;

/// <summary>How a card is seen while its play awaits the server.</summary>
/// <param name="effect">Shows it.</param>
/// <param name="pile">Where it still lies.</param>
public sealed class PositionalInfo(RenderAnimator effect, EntityComponent pile)
{
    public RenderAnimator Effect => effect;

    public EntityComponent Pile => pile;

    public GlobalTransform Position { get; set; }

    /// <summary>In world units per second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>When it was played. The time in which nobody could answer comes on top.</summary>
    public double PredictionTime { get; set; } = Time.Now;
}
