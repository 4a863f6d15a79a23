using vrk.core.input.modules;
using vrk.core.zoom;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>While the player looks around by keys or a gamepad, a frame goes with the card that they have come to.</summary>
public sealed class ViewReticle : Component
{
    [Authored]
    private SceneObject reticle = null!;

    /// <summary>How long it takes from card to card.</summary>
    [Authored]
    private float reticleMoveSecs = 0.15f;

    /// <summary>Between it and the card, in units of the canvas.</summary>
    [Authored]
    private float gap = 12;

    protected override void OnLateFrame()
    {
        var selected = EventSystem.Current.GetSelected<SubscriptionProvider>();
        var wasShown = reticle.ActiveSelf;
        reticle.SetActive(selected.Exists());

        if (reticle.ActiveSelf)
        {
            var (frame, area) = ((RectTransform)reticle.Transform, ScreenPoints.AreaOf(selected!.Transform));
            var part = wasShown ? Math.Min(1, 3 * Time.Delta / reticleMoveSecs) : 1;
            var unit = MozUtil.CanvasVectorToScreenVector(Vector2.One, Object.GetComponent<Canvas>()!);
            frame.Position = Vector3.Lerp(frame.Position, new Vector3(area.Center, 0), part);
            frame.SizeDelta = Vector2.Lerp(frame.SizeDelta, (area.Size / unit) + new Vector2(2 * gap), part);
        }
    }
}
