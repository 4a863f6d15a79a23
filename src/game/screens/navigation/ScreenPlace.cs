using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.navigation;

/// <summary>Says what lies behind a screen, such as the city.</summary>
public sealed class ScreenPlace : Component
{
    private static readonly PerGame<List<ScreenPlace>> shown = new(static () => []);

    /// <summary>The template of the place.</summary>
    [Authored]
    private Still place = null!;

    /// <summary>The place of the newest screen; null if that has none.</summary>
    public static Still? Current => shown.Value is [.., var newest] ? newest.place : null;

    public Still Place
    {
        get => place;
        set => place = value;
    }

    protected override void OnEnabled() => shown.Value.Add(this);

    protected override void OnDisabled() => shown.Value.Remove(this);

    protected override void OnStarted()
    {
        // The screen was opened alone.
        if (!Finder.TryFind(out PlaceBehindScreens? _))
        {
            Loader.LoadAndInstantiate<SceneObject>("navigation/Places");
        }
    }
}
