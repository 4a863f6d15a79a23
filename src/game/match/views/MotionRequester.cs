using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.views;

/// <summary>
/// Moves a card from one place to where the layers below want it, also if that changes on the way. It is a step-wise task too,
/// which ends when the card has arrived: <c>yield return motion.Play()</c>. Whoever made it then destroys it.
/// </summary>
public abstract class MotionRequester : RenderRequester, IEnumerator
{
    private bool started;
    private float elapsedTime;

    public override int Layer => (int)MatchCardLayer.GameplayAnimation;

    public bool Completed => !this.Exists() || completed;

    object? IEnumerator.Current => null;

    protected DataComposition? dataToAnimate { get; private set; }

    protected GlobalTransform origin { get; private set; }

    /// <summary>In seconds.</summary>
    protected abstract float Duration { get; }

    protected virtual bool completed => FloatUtil.Approximately(percentComplete, 1);

    /// <summary>From 0 to 1. A way that takes no time counts as one of a second.</summary>
    protected float percentComplete => FloatUtil.Clamp01(elapsedTime / (Duration < 1e-6f ? 1 : Duration));

    public void Initialize([NotNull] DataComposition? dataToAnimate, GlobalTransform origin)
    {
        this.dataToAnimate = dataToAnimate ?? throw new ArgumentNullException("DataToAnimate");
        this.origin = origin;
        initialize();
    }

    public IEnumerator Play()
    {
        started = true;
        return this;
    }

    bool IEnumerator.MoveNext()
    {
        started = true;
        return !Completed;
    }

    void IEnumerator.Reset() => throw new NotImplementedException();

    protected override void awake() => register();

    protected override void OnFrame()
    {
        if (started)
        {
            elapsedTime += Time.Delta;
        }
    }

    protected virtual void initialize()
    {
    }

    /// <summary>Shows a card on its way.</summary>
    protected void move(VisibilityConfiguration configuration, GlobalTransform place, bool isVisible = true)
    {
        (configuration.Transform, configuration.Show) = (place, isVisible);
        ((VantrelConfiguration)configuration).MotionData?.AtRest = completed;
    }
}
