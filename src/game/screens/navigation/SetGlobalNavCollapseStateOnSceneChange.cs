using vantrel.platform;
using vrk.core.device;

namespace vantrel.navigation;

/// <summary>Makes the navigation bar small on phones, wherever the player has something else to do than to choose where to go.</summary>
public sealed class SetGlobalNavCollapseStateOnSceneChange : Component
{
    /// <summary>Where it is never small.</summary>
    [Authored]
    private List<VtrScenes> expandedScenes = [VtrScenes.Landing];

    /// <summary>Whether it was small when the player came to this screen.</summary>
    public bool StartsCollapsedInCurrentScene { get; private set; }

    [Authored("collapsedEvent")]
    private SceneEvent collapsedEvent { get; } = new();

    [Authored("expandedEvent")]
    private SceneEvent expandedEvent { get; } = new();

    protected override void OnStarted() => adjust();

    protected override void OnEnabled() => Engine.Current.Scenes.Loaded += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.Loaded -= follow;

    private void follow(Scene scene, LoadMode mode) => adjust();

    private void adjust()
    {
        StartsCollapsedInCurrentScene =
            PlatformUtil.CurrentPlatform == VantrelPlatformUtil.PHONE && !expandedScenes.Contains(VtrScenesUtil.GetCurrentVtrScene());
        (StartsCollapsedInCurrentScene ? collapsedEvent : expandedEvent).Invoke();
    }
}
