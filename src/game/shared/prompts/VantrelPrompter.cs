using System.Collections;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Shows the prompts of some scopes.</summary>
public abstract class VantrelPrompter : Component, IScopedModalPrompter<VantrelModalScope>
{
    /// <summary>The first one gives the input layer.</summary>
    [Authored]
    private protected List<VantrelModalScope> scopes = [];

    /// <summary>Whose prompts it shows.</summary>
    public IReadOnlyList<VantrelModalScope> Scopes => scopes;

    public bool IsPrompting => CurrentPrompt is not null;

    /// <summary>Whether questions that have not begun wait.</summary>
    public bool IsHeldBack { get; set; }

    public abstract IPrompt? CurrentPrompt { get; }

    public bool HandlesScope(VantrelModalScope scope) => scopes.Contains(scope);

    /// <summary>A task that ends when the prompt was answered, or closed without an answer, and is gone from the screen.</summary>
    public abstract IEnumerator Prompt(IPrompt prompt, VantrelPromptDisplayData? displayData = null);
}
