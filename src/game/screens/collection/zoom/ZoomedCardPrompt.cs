using vantrel.match.views;
using vrk.core.archetypes;
using vrk.core.ui.prompts;

namespace vantrel.collection.zoom;

/// <summary>Shows a card large until the player closes it.</summary>
public sealed class ZoomedCardPrompt(ArchetypeComponent archetype) : IPromptWithData, IDismissablePrompt
{
    /// <summary>The player may turn to another card.</summary>
    public DataComposition PromptData { get; private set; } = dataOf(archetype);

    public bool Resolved { get; private set; }

    public void Dismiss() => Resolved = true;

    internal void TurnTo(ArchetypeComponent next) => PromptData = dataOf(next);

    private static DataComposition dataOf(ArchetypeComponent archetype)
    {
        var data = archetype.Composition!.Clone();
        data.Add(new ZoomedCardConfig());
        return data;
    }
}
