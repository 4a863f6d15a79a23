using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>Lies behind something that has opened and catches every press that goes past it.</summary>
internal sealed class PressOutside : Component, IControl, IDownHandler
{
    private static readonly Vector2 everywhere = new(1e5f);

    private Action? caught;

    /// <summary>Brings a rectangle to the top of its canvas, with a catcher right behind it.</summary>
    public static PressOutside Catch(RectTransform opened, Action caught)
    {
        if (!opened.Object.TryGetComponent<OnTop>(out _))
        {
            opened.Object.AddComponent<OnTop>();
        }

        var rect = (RectTransform)SceneObject.WithRect("PressOutside", opened.Parent).Transform;
        rect.SizeDelta = everywhere;
        rect.SiblingIndex = opened.SiblingIndex;
        rect.Object.AddComponent<LayoutItem>().Ignore = true;
        rect.Object.AddComponent<OnTop>();
        var catcher = rect.Object.AddComponent<PressOutside>();
        catcher.caught = caught;
        return catcher;
    }

    public void HandleDown(PointerEvent pointer) => caught?.Invoke();

    internal override void Switched(bool on) => (Object.Look ??= new Look()).Switch(this, on);
}
