using vantrel.cards.archetypes;
using vantrel.match.views;
using vantrel.prompts;
using vantrel.store;
using vantrel.store.singles;
using vrk.core.archetypes;
using vrk.core.ui.prompts;

namespace vantrel.collection.zoom;

/// <summary>Shows a card large until the player closes it.</summary>
/// <param name="includeCraftingOptions">Whether the player can get copies of it and sell theirs.</param>
/// <param name="more">What else views may want to know.</param>
public sealed class ZoomedCardPrompt(ArchetypeComponent archetype, bool includeCraftingOptions = false, DataComponent? more = null)
    : IPromptWithData, IDismissablePrompt, IPrefabPrompt
{
    public bool IncludeCraftingOptions => includeCraftingOptions;

    /// <summary>The player may turn to another card.</summary>
    public DataComposition PromptData { get; private set; } = dataOf(archetype, includeCraftingOptions, more);

    /// <summary>What its view shows of copies that come and go.</summary>
    public CardBuySellVFX? CardAnimations { get; set; }

    public bool Resolved { get; private set; }

    /// <summary>There is more to show beside a card that is traded.</summary>
    public IEnumerable<string> PrefabLookupTags => includeCraftingOptions ? ["Crafting"] : [];

    /// <summary>Not while a copy comes or goes.</summary>
    public void Dismiss()
    {
        if (!CardAnimations.Exists() || !CardAnimations.AnyAnimatorsBlocking)
        {
            Resolved = true;
        }
    }

    internal void TurnTo(ArchetypeComponent next) => PromptData = dataOf(next, includeCraftingOptions, more: null);

    private static DataComposition dataOf(ArchetypeComponent archetype, bool includeCraftingOptions, DataComponent? more)
    {
        var data = archetype.Composition!.Clone();
        data.Add(new ZoomedCardConfig());

        if (more is not null)
        {
            data.Add(more);
        }

        if (includeCraftingOptions)
        {
            data.Add(new PendingCommerceData(archetype.ArchetypeID, data.GetOne<SingleCommerceData>()));
        }

        return data;
    }
}
