using System.Collections;
using vantrel.prompts;
using static vantrel.tutorial.OnboardingProvider;

namespace vantrel.tutorial;

/// <summary>Has players hear something on a screen that they see for the first time.</summary>
public class OnboardingTrigger : Component
{
    private static readonly VantrelPromptDisplayData beside = new(showModalBG: false, syncInputLayerToScope: true);

    protected OnboardingProvider lines { get; private set; } = null!;

    /// <param name="id">What is said.</param>
    public void Event_Trigger(string id) => StartTask(showTutorial(id));

    protected override void OnCreated() => lines = Finder.FindOrThrow<OnboardingProvider>();

    /// <summary>Ends once the player has heard it. They hear nothing twice.</summary>
    /// <param name="id">What is said.</param>
    /// <param name="isDone">Whether they have done what it asks for.</param>
    protected IEnumerator showTutorial(string id, Func<bool>? isDone = null)
    {
        if (!lines.ShouldShowTutorial(id) || lines.GetDataForTutorial(id) is not { } line)
        {
            yield break;
        }

        if (line.GetOne<OnboardingComponent>().DismissMethod == DismissMethod.Custom && isDone is null)
        {
            Log.Error("Onboarding prompt dismiss method is 'Custom' but no resolver exists!");
            yield break;
        }

        if (line.GetOne<OnboardingComponent>().DismissMethod != DismissMethod.Custom || !isDone!())
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Onboarding, new OnboardingPrompt(line, isDone), beside);
        }

        lines.MarkTutorialFinished(id);
    }
}
