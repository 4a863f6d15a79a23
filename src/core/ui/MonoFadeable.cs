using vrk.engine.drawing;

namespace vrk.core.ui;

/// <summary>Fades its object with all below, by the <see cref="Group"/> there. Hidden, it stays as it is until it shows again.</summary>
public sealed class MonoFadeable : Component
{
    private float fadePercent = 1;

    /// <summary>From nothing to all, in seconds.</summary>
    [Authored]
    public float FadeDuration { get; set; } = 0.25f;

    public float TargetPercent { get; private set; } = 1;

    public bool IsFading => fadePercent != TargetPercent;

    public bool Show
    {
        get => Object.ActiveSelf;
        set => SetActive(value);
    }

    /// <summary>Goes there from where it is.</summary>
    public void FadeTo(float percent) => TargetPercent = FloatUtil.Clamp01(percent);

    /// <summary>Is there at once.</summary>
    public void SetToFade(float percent)
    {
        FadeTo(percent);
        apply(TargetPercent);
    }

    protected override void OnFrame()
    {
        if (IsFading)
        {
            var step = Time.Delta / FadeDuration;
            apply(fadePercent + Math.Clamp(TargetPercent - fadePercent, -step, step));
        }
    }

    private void apply(float percent)
    {
        fadePercent = percent;
        this.GetComponentOrThrow<Group>().Opacity = percent;
    }
}
