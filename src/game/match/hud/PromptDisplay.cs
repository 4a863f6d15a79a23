namespace vantrel.match.hud;

/// <summary>Has a say in what the one sentence on the board says, as part of a context that <see cref="ContextualPromptRenderer"/> knows by name.</summary>
public abstract class PromptDisplay : DataComponent
{
    /// <summary>Empty for nothing.</summary>
    public abstract string CurrentPrompt { get; }

    public override string ToString() => $"{base.ToString()}: {CurrentPrompt}";
}
