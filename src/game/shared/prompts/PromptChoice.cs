namespace vantrel.prompts;

/// <summary>What a button of a prompt says, and how it looks.</summary>
public class PromptChoice(LocalizedString description, PromptChoice.ButtonTypes buttonType)
{
    public enum ButtonTypes
    {
        Blue = 0,

        /// <summary>The main one, which stands last unless it is the one that leaves.</summary>
        Green = 1,

        /// <summary>No, back, or away with it.</summary>
        Red = 2,
    }

    public LocalizedString Description { get; } = description;

    public ButtonTypes ButtonType { get; } = buttonType;

    /// <summary>Whether "back" presses its button, by keys and gamepads. A press beside the prompt doesn't.</summary>
    public bool IsBack { get; init; }

    public override string ToString() => $"{GetType().Name}: {Description.Key}, {ButtonType}";
}
