using vrk.engine.ui;

namespace vantrel.sound;

/// <summary>Ticks at each step on which the player moves the slider beside it.</summary>
public sealed class PlayAudioOnSlide : AudioBehaviour
{
    /// <summary>Into so many steps the way is divided, unless the slider has fewer.</summary>
    private const int mostSteps = 20;

    [Authored]
    public string SoundName = "";

    private Slider slider = null!;
    private float lastStep;

    private float step =>
        slider.Whole && slider.Max - slider.Min <= mostSteps ? slider.Value : MathF.Round(slider.Part * mostSteps);

    protected override void OnCreated()
    {
        slider = this.GetComponentOrThrow<Slider>();
        slider.OnChanged.AddListener(tick);
    }

    protected override void OnEnabled() => lastStep = step;

    private void tick(float value)
    {
        // Others move it as well, to show what is set.
        if (step != lastStep && slider.IsSelected)
        {
            playOrStop(SoundName, play: true);
        }

        lastStep = step;
    }
}
