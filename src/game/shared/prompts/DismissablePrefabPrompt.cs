using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Shows the player something, by a template that is known by its tags, until they close it.</summary>
public sealed class DismissablePrefabPrompt(string tag, DataComposition? data = null) : DismissablePrompt, IPrefabPrompt, IPromptWithData
{
    public IEnumerable<string> PrefabLookupTags { get; } = [tag];

    public DataComposition PromptData { get; } = data ?? new DataComposition(0);
}
