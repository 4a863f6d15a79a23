using System.Collections;
using vantrel.animation;
using vrk.core.ui.prompts;

namespace vantrel.prompts.behaviours;

/// <summary>Gives a prompt's template an own way to come and go. Either may be missing.</summary>
public sealed class PromptAnims : PromptBehaviour
{
    [Authored]
    public TriggeredBlockingAnimation? OpenAnimation;

    [Authored]
    public TriggeredBlockingAnimation? CloseAnimation;

    public IEnumerator AnimateOpen() => play(OpenAnimation);

    public IEnumerator AnimateClose() => play(CloseAnimation);

    private static IEnumerator play(TriggeredBlockingAnimation? animation) =>
        animation.Exists() ? animation.TriggerAndBlock() : Array.Empty<object>().GetEnumerator();
}
