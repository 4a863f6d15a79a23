namespace vantrel.match.hud;

/// <summary>Says what it was told to.</summary>
public sealed class BasicPromptDisplay(string prompt) : PromptDisplay
{
    public override string CurrentPrompt => prompt;
}
