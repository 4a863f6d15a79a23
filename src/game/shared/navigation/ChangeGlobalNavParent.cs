using vrk.engine.drawing;

namespace vantrel.navigation;

/// <summary>
/// Shows the navigation bar on screens with a <see cref="GlobalNavParentAnchor"/>, and hides it on all others. The bar itself stays
/// where it is.
/// </summary>
public sealed class ChangeGlobalNavParent : Component
{
    [Authored]
    private Group canvasGroup = null!;

    /// <summary>The player leaves the screen. The bar goes at once or stays as it is until the next one is there.</summary>
    public void UnparentGlobalNav(bool hideWithAlpha)
    {
        if (hideWithAlpha)
        {
            show(false);
        }
    }

    /// <summary>The player has come to another screen.</summary>
    public void ReparentGlobalNav() => show(Finder.TryFind(out GlobalNavParentAnchor? _));

    protected override void OnCreated() => ReparentGlobalNav();

    protected override void OnEnabled() => Engine.Current.Scenes.Loaded += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.Loaded -= follow;

    private void show(bool shows)
    {
        canvasGroup.Opacity = shows ? 1 : 0;
        canvasGroup.Interactable = canvasGroup.BlocksPointer = shows;
    }

    /// <summary>Some screens come without a transition, such as the first one after the sign-in.</summary>
    private void follow(Scene scene, LoadMode mode)
    {
        if (!(Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning))
        {
            ReparentGlobalNav();
        }
    }
}
