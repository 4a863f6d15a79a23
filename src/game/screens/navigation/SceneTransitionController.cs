namespace vantrel.navigation;

/// <summary>Has the curtains that screens share: one below the navigation bar, and one over everything.</summary>
public sealed class SceneTransitionController : Component
{
    [Authored]
    public Transition DefaultTransition { get; private set; } = null!;

    [Authored]
    public Transition FullScreenTransition { get; private set; } = null!;

    public bool IsDefaultTransition(Transition transition) => transition == DefaultTransition || transition == FullScreenTransition;

    public void Reset()
    {
        DefaultTransition.Reset();
        FullScreenTransition.Reset();
    }
}
