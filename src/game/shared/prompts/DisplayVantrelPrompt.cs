using System.Collections;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>
/// Asks the player something and ends when that is over:
/// <code>
/// var question = new BinaryPrompt("quit.question", "prompt.generic.no", "prompt.generic.yes");
/// yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);
///
/// if (question.Result)
/// </code>
/// A prompt that could not be shown, or whose screen has gone, may be without an answer. That counts as a no.
/// </summary>
public sealed class DisplayVantrelPrompt(VantrelModalScope scope, IPrompt prompt, VantrelPromptDisplayData? displayData = null) : Command
{
    public VantrelModalScope Scope { get; } = scope;

    public IPrompt Prompt { get; } = prompt;

    protected override IEnumerator execute()
    {
        if (PrompterUtil.GetPrompterForScope(Scope) is VantrelPrompter prompter)
        {
            yield return prompter.Prompt(Prompt, displayData);
        }
        else
        {
            Log.Error($"No such prompter exists with scope {Scope} for displaying prompts in scene {Engine.Current.Scenes.Current.Name}");
        }
    }
}
