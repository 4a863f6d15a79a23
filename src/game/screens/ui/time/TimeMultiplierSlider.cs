using vrk.engine.ui;

namespace vantrel.ui.time;

/// <summary>Lets testers slow the game down or speed it up with the slider on its object. Without the slider it runs as always.</summary>
public sealed class TimeMultiplierSlider : Component
{
    /// <summary>How much faster each step to the right is.</summary>
    [Authored]
    private float baseNumber = 2;

    private Slider slider = null!;

    public float SetExponential(float power) => MathF.Pow(baseNumber, power);

    protected override void OnCreated()
    {
        slider = this.GetComponentOrThrow<Slider>();
        slider.OnChanged.AddListener(apply);
    }

    protected override void OnEnabled() => apply(slider.Value);

    protected override void OnDisabled() => apply(0);

    private void apply(float power) => Engine.Current.Clock.Scale = SetExponential(power);
}
