/*
 * Copies a slider's value into an animator parameter every frame. OnCreated looks the parameter up
 * once and notes whether it is an integer, which decides how OnFrame writes it.
 */
using vrk.core.animation;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>Tells the <see cref="Animator"/> on its object where a slider stands.</summary>
public sealed class AnimateSliderValue : Component
{
    [Authored]
    private Slider? slider;

    [Authored]
    private string propertyName = "SliderValue";

    private int propertyHash;
    private bool isWhole;
    private Animator animator = null!;

    protected override void OnCreated()
    {
        animator = this.GetComponentOrThrow<Animator>();
        propertyHash = Animator.HashOf(propertyName);
        var property = animator.GetProperty(propertyHash);
        isWhole = property?.Type == AnimatorParameterType.Int;

        if (!slider.Exists())
        {
            Log.Error("No slider provided to AnimateSliderValue", this);
            // OnFrame reads the slider without checking it, so the component must not run without
            // one.
            Enabled = false;
        }
        else if (property is null)
        {
            Log.Error($"Animator had no parameter named '{propertyName}'", this);
            Enabled = false;
        }
    }

    protected override void OnFrame()
    {
        if (isWhole)
        {
            // Rounds to the nearest whole number, and halves to the even one: 2.5 gives 2, 3.5
            // gives 4.
            animator.SetInteger(propertyHash, (int)MathF.Round(slider!.Value));
        }
        else
        {
            animator.SetFloat(propertyHash, slider!.Value);
        }
    }
}
