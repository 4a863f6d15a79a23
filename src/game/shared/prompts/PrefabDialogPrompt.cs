using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>A window that is known by the tags of its template.</summary>
public sealed class PrefabDialogPrompt(IEnumerable<string> tags, DataComposition? data = null) : DialogPrompt, IPrefabPrompt, IPromptWithData
{
    public PrefabDialogPrompt(string tag, DataComposition? data = null)
        : this([tag], data)
    {
    }

    public IEnumerable<string> PrefabLookupTags { get; } = [.. tags];

    public DataComposition PromptData { get; } = data ?? new DataComposition(0);
}
