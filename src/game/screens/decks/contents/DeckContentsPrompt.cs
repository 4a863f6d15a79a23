using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.decks.contents;

/// <summary>Shows the cards of a deck that the player can't change, or doesn't have yet.</summary>
/// <param name="promptData">The deck with its name, and whatever else there is to say about it.</param>
/// <param name="layoutID">Chooses a template of its own, if there is one.</param>
public sealed class DeckContentsPrompt(DataComposition promptData, string layoutID = "") : DismissablePrompt, IPromptWithData, IPrefabPrompt
{
    public DataComposition PromptData { get; } = promptData;

    public string LayoutID { get; } = layoutID;

    public IEnumerable<string> PrefabLookupTags { get; } = layoutID.Length > 0 ? [layoutID] : [];
}
