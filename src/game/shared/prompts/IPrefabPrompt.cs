using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Says more about the template that it needs than the name of its class.</summary>
public interface IPrefabPrompt : IPrompt
{
    IEnumerable<string> PrefabLookupTags { get; }
}
