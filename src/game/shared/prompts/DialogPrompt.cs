using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>A window in which the player looks around until they close it. Questions come on top of it.</summary>
public abstract class DialogPrompt : IDismissablePrompt, IYieldablePrompt
{
    public virtual bool Resolved { get; private set; }

    public virtual void Dismiss() => Resolved = true;

    public virtual bool YieldsTo(IPrompt otherPrompt) => true;
}
