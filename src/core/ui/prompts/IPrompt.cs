namespace vrk.core.ui.prompts;

/// <summary>A question to the player.</summary>
public interface IPrompt
{
    /// <summary>Whether it was answered or closed.</summary>
    bool Resolved { get; }
}
