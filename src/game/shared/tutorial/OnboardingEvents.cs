/*
 * Lets a scene react to tutorials. It registers with OnboardingProvider when created, and the
 * provider then calls ShowTutorial and TutorialCompleted on it. It unregisters when destroyed, so
 * that the provider doesn't keep calling it.
 */
namespace vantrel.tutorial;

/// <summary>Changes something on a screen while somebody speaks of it.</summary>
public sealed class OnboardingEvents : Component
{
    [Authored]
    private List<string> onboardingIds = [];

    [Authored]
    private SceneEvent onShowTutorial = new();

    [Authored]
    private SceneEvent onTutorialCompleted = new();

    public void ShowTutorial(string id) => tell(id, onShowTutorial);

    public void TutorialCompleted(string id) => tell(id, onTutorialCompleted);

    protected override void OnCreated() => Finder.FindOrThrow<OnboardingProvider>().RegisterOnboardingEvent(this);

    protected override void OnDestroyed()
    {
        // The provider may be gone before this component, and then there is no list to leave.
        if (Finder.TryFind(out OnboardingProvider? lines))
        {
            lines.UnregisterOnboardingEvent(this);
        }
    }

    private void tell(string id, SceneEvent what)
    {
        // The provider passes on each identifier unfiltered, so the choice is made here; an empty
        // list reacts to nothing.
        if (onboardingIds.Contains(id))
        {
            what.Invoke();
        }
    }
}
