using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>Lets the player look along a list with an axis: when it is let go, the scroll bar on its object goes back to where it was.</summary>
public sealed class SnapScrollOnAxisInput : ScrollBarInput
{
    [Authored]
    private float snapBackDurationSecs = 0.15f;

    private ScrollBar scrollbar = null!;
    private StepTask? snapBack;
    private float snapBackValue;
    private bool scrolling;

    public void Scroll() => move(scrollbar);

    protected override void OnStarted() => scrollbar = this.GetComponentOrThrow<ScrollBar>();

    protected override void OnFrame()
    {
        if (scrolling && push == 0)
        {
            scrolling = false;
            var from = scrollbar.Value;
            snapBack = StartTask(new InverseLerpOverTime(
                snapBackDurationSecs, Timespace.Unscaled, part => scrollbar.Value = from + ((snapBackValue - from) * part)));
        }
    }

    protected override void executeFunction()
    {
        if (!scrolling)
        {
            snapBack?.Stop();
            snapBackValue = scrollbar.Value;
            scrolling = true;
        }

        Scroll();
    }
}
