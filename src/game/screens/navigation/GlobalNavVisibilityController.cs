namespace vantrel.navigation;

/// <summary>Tells when the navigation bar comes into sight and when it goes, for what belongs to it. Screens of their own say whether they have it.</summary>
public sealed class GlobalNavVisibilityController : Component
{
    private bool cachedVisible;

    /// <summary>With whether it does.</summary>
    [Authored("onGlobalNavBarVisible")]
    private SceneEvent<bool> onGlobalNavBarVisible { get; } = new();

    [Authored("onGlobalNavBarNotVisible")]
    private SceneEvent<bool> onGlobalNavBarNotVisible { get; } = new();

    protected override void OnStarted() => update();

    protected override void OnEnabled() => Engine.Current.Scenes.Loaded += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.Loaded -= follow;

    private void follow(Scene scene, LoadMode mode) => update();

    private void update()
    {
        var visible = Finder.TryFind(out GlobalNavParentAnchor? _);

        if (visible != cachedVisible)
        {
            cachedVisible = visible;
            onGlobalNavBarVisible.Invoke(visible);
            onGlobalNavBarNotVisible.Invoke(!visible);
        }
    }
}
