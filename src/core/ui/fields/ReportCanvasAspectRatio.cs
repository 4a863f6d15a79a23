using vrk.engine.drawing;

namespace vrk.core.ui.fields;

/// <summary>Tells on request how wide a canvas is for its height.</summary>
public sealed class ReportCanvasAspectRatio : Component
{
    /// <summary>The one on the same object, unless another one is given.</summary>
    [Authored]
    private Canvas canvas = null!;

    /// <summary>Whether it tells the height for the width instead.</summary>
    [Authored]
    private bool invertValue;

    [Authored]
    private KorrinEventAspectRatio onAspectRatioReport { get; } = new();

    public void Input_ReportNow()
    {
        var size = ((RectTransform)canvas.Transform).Size;
        onAspectRatioReport.Invoke(invertValue ? size.Y / size.X : size.X / size.Y);
    }

    protected override void OnStarted() => canvas = canvas.Exists() ? canvas : this.GetComponentOrThrow<Canvas>();
}
