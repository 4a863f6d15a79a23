using vantrel.landing;
using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.runs.entry;

/// <summary>Tells the player about a way to play, and lets them begin.</summary>
public sealed class BuyInPrompt(BuyInData.Mode mode, DataComposition promptData) : DismissablePrompt, IPromptWithData, IPrefabPrompt
{
    public BuyInData.Mode Mode => mode;

    public DataComposition PromptData => promptData;

    /// <summary>What follows once the prompt is closed; null for nothing.</summary>
    public Command? RunOnDismiss { get; set; }

    public IEnumerable<string> PrefabLookupTags { get; } = [$"BuyIn{mode}Prompt"];
}
