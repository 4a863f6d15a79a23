namespace vantrel.tutorial.messages;

/// <summary>All that is said to players who see a screen for the first time.</summary>
public sealed class ListOnboardingScripts : NetworkMessageEvent
{
    [JsonName("onboardingScripts")]
    public OnboardingEntry[] OnboardingScripts { get; set; } = [];
}
