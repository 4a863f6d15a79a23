namespace vrk.core.ui.prompts;

/// <summary>Something that the player has to know and to confirm.</summary>
public class Alert(LocalizedString message, LocalizedString confirm)
{
    public LocalizedString Message { get; } = message;

    /// <summary>What the button says that dismisses it.</summary>
    public LocalizedString Confirm { get; } = confirm;
}
