using vrk.core.ui.prompts;

namespace vantrel.prompts.behaviours;

/// <summary>Tells a spinner that the player can see it, and its template whether it has anything to say.</summary>
public sealed class SpinnerPromptBehaviour : PromptBehaviour<Spinner>
{
    [Authored]
    private KorrinEventBool onTextShown = new();

    protected override void initialize()
    {
        Prompt!.HasDisplayed = true;
        onTextShown.Invoke(Prompt.ShownTitle is { DisplayText.Length: > 0 } || Prompt.ShownMessage is { DisplayText.Length: > 0 });
    }
}
