using SkiaSharp;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.ui;

namespace vrk.testing;

/// <summary>A game with an event system and a canvas whose units are the screen's 800×600 pixels.</summary>
public sealed class UiScreen : IDisposable
{
    public UiScreen()
    {
        Game.Host.Screen.Size = new Vector2(800, 600);
        Game.RunFrame();
        Canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();

        // Narrow windows are laid out for their width: this is the height of one that is 800 wide and wide enough.
        Canvas.ReferenceHeight = 450;
        Events = Game.AddEvents();
        Game.RunFrame();
    }

    public HeadlessGame Game { get; } = new();

    public InputDriver Input => Game.Input;

    public HeadlessHost Host => Game.Host;

    public Canvas Canvas { get; }

    public EventSystem Events { get; }

    public void Dispose() => Game.Dispose();

    /// <summary>What shows at a pixel, counted from the upper left corner.</summary>
    public SKColor ColorAt(int x, int y)
    {
        using var picture = Game.Engine.Display.TakePicture();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(x, y);
    }

    /// <summary>Makes a component on a rectangle of its own.</summary>
    /// <param name="name">The object's name.</param>
    /// <param name="x">Its left edge, from the left of its parent.</param>
    /// <param name="y">Its top edge, from the top of its parent.</param>
    public T Add<T>(string name, float x, float y, float width, float height, Component? parent = null)
        where T : Component, new()
    {
        var rect = (RectTransform)SceneObject.WithRect(name, (parent.Exists() ? parent : Canvas).Transform).Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        rect.AnchoredPosition = new Vector2(x, -y);
        rect.SizeDelta = new Vector2(width, height);
        return rect.Object.AddComponent<T>();
    }
}
