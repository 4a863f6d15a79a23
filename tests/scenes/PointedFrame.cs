using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Lays a frame round whatever the mouse points at.</summary>
public sealed class PointedFrame : Component
{
    /// <summary>Held by the middle of the canvas that this component is on.</summary>
    [Authored]
    private RectTransform frame = null!;

    /// <summary>Says what it is and how large it looks.</summary>
    [Authored]
    private Text words = null!;

    protected override void OnLateFrame()
    {
        var pointed = GameObjectUtil.GetComponentOnMouseover<MonoBounds>();
        frame.Object.SetActive(pointed.Exists());

        if (!pointed.Exists())
        {
            return;
        }

        var rect = RectUtil.GetCanvasRect(pointed, Object.GetComponent<Canvas>()!);
        (frame.AnchoredPosition, frame.SizeDelta) = (rect.Center, rect.Size);
        words.Value = $"{pointed.Object.Name}, {rect.Width:0} × {rect.Height:0}";
    }
}
