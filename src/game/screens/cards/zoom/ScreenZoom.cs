using vantrel.match.cards;
using vrk.core.loader;

namespace vantrel.cards.zoom;

/// <summary>
/// Lets players look more closely at cards on all screens and in whatever lies over them. Matches do that by themselves, and so do screens
/// that have a <see cref="VantrelMozWatcher"/> of their own.
/// </summary>
public sealed class ScreenZoom : Component
{
    [Authored]
    private VantrelMozWatcher watcher = null!;

    [Authored]
    private VantrelMozContentController zoom = null!;

    [Authored]
    private KeyToLook key = null!;

    /// <summary>Whatever can be looked at calls this as it starts, so that no screen can lack it.</summary>
    public static void BringAlong()
    {
        if (!Finder.TryFind<ScreenZoom>(out _))
        {
            Loader.LoadAndInstantiate<SceneObject>("cards/ScreenZoom");
        }
    }

    protected override void OnCreated() => Engine.Current.Scenes.Loaded += follow;

    protected override void OnStarted() => giveWay();

    protected override void OnDestroyed() => Engine.Current.Scenes.Loaded -= follow;

    private void follow(Scene loaded, LoadMode mode) => giveWay();

    private void giveWay() => watcher.Enabled = zoom.Enabled = key.Enabled = !Finder.TryFind<MatchMOZ>(out _) && !hasOwn();

    private bool hasOwn()
    {
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.Roots)
            {
                if (root.Object != Object && root.Object.TryGetComponent<VantrelMozWatcher>(out _))
                {
                    return true;
                }
            }
        }

        return false;
    }
}
