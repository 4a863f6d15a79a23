using vrk.core.ui.prompts;

namespace vantrel.demoMode;

public enum DemoEmailPromptChoice
{
    Cancel = 0,
    Confirm = 1,
    Replay = 2,
}

/// <summary>Offers a visitor to leave an e-mail address, and to play once more.</summary>
public sealed class DemoEmailPrompt : ResolvablePrompt<DemoEmailPromptChoice>;

public sealed class DemoEmailPromptBehaviour : ResolvablePromptBehaviour<DemoEmailPromptChoice>
{
    public void Event_Resolve_Confirm() => Event_Resolve(DemoEmailPromptChoice.Confirm);

    public void Event_Resolve_Replay() => Event_Resolve(DemoEmailPromptChoice.Replay);

    public void Event_Resolve_Cancel() => Event_Resolve(DemoEmailPromptChoice.Cancel);
}
