using vantrel.prompts;

namespace vantrel.tutorial;

/// <summary>Something that is said to players who see a screen for the first time.</summary>
/// <param name="data">From <see cref="OnboardingProvider.GetDataForTutorial"/>.</param>
/// <param name="resolver">Whether they have done what it asks for; null if it asks for nothing.</param>
public sealed class OnboardingPrompt(DataComposition data, Func<bool>? resolver) : DismissablePrefabPrompt("OnboardingPrompt", data)
{
    public Func<bool>? Resolver => resolver;
}
