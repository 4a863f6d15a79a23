using vantrel.navigation;
using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.live;

/// <summary>Tells the player that others wait for them.</summary>
public abstract class CallPrompt(DataComposition data) : IPrefabPrompt, IPromptWithData
{
    public DataComposition PromptData => data;

    public bool Resolved { get; set; }

    /// <summary>Each screen can have a template of its own.</summary>
    public IEnumerable<string> PrefabLookupTags { get; } = [$"{VtrScenesUtil.GetCurrentVtrScene()}"];
}
