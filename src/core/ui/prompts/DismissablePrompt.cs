namespace vrk.core.ui.prompts;

/// <summary>Tells the player something that they can only close.</summary>
public class DismissablePrompt : IDismissablePrompt
{
    public virtual bool Resolved { get; private set; }

    public virtual void Dismiss() => Resolved = true;
}
