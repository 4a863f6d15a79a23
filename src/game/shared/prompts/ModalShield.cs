using vrk.engine.drawing;

namespace vantrel.prompts;

/// <summary>Shades all that lies behind a prompt, and keeps pointers from it. It fades in and out.</summary>
public sealed class ModalShield : Component
{
    private Group? group;
    private bool show;

    public float FadeSeconds { get; set; } = 0.15f;

    public bool Show
    {
        get => show;
        set
        {
            show = value;

            if (value)
            {
                this.SetActive(true);
            }
        }
    }

    protected override void OnCreated()
    {
        group = this.GetComponentOrThrow<Group>();
        group.Opacity = 0;
    }

    protected override void OnFrame()
    {
        var step = (float)Time.UnscaledDelta / FadeSeconds;
        group!.Opacity = Math.Clamp(group.Opacity + (show ? step : -step), 0, 1);

        if (!show && group.Opacity == 0)
        {
            this.SetActive(false);
        }
    }
}
