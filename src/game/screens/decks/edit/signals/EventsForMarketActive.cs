/*
 * Works out at each update whether a market matters to the deck, and invokes both events, with
 * opposite values, only when the answer differs from the last one told.
 */
using vantrel.cards.archetypes;
using vantrel.decks.edit.lists;
using vantrel.decks.model;

namespace vantrel.decks.edit.signals;

/// <summary>Tells whether the deck has a market, or a card that fetches from one.</summary>
public sealed class EventsForMarketActive : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private SceneEvent<bool> onMarketActive = new();

    [Authored]
    private SceneEvent<bool> onMarketInactive = new();

    private bool? cachedActive;

    /// <summary>
    /// Null equals neither true nor false, so the next update tells the listeners about the new
    /// model even if the answer is the same.
    /// </summary>
    protected override void modelChanged() => cachedActive = null;

    protected override void dirtyUpdate()
    {
        var isActive = Model!.SingleSourceItemCount(ArchetypeSourceData.Sources.Market) > 0
            || Model.GetSourceItems(ArchetypeSourceData.Sources.Deck).Any(static stack => ArchetypeUtil.ArchetypeEnablesMarket(stack.ActiveArchetype));

        if (cachedActive != isActive)
        {
            cachedActive = isActive;
            onMarketActive.Invoke(isActive);
            onMarketInactive.Invoke(!isActive);
        }
    }
}
