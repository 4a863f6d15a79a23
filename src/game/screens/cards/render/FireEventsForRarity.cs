/*
 * Compares the model's rarity with each authored entry on every dirtyUpdate and invokes the events
 * that match, in list order. Several entries may share a rarity, and one without an entry raises
 * nothing.
 */
using vantrel.cards.data;

namespace vantrel.cards.render;

/// <summary>Raises the events of a card's rarity.</summary>
public sealed class FireEventsForRarity : VersionedSubscriber<CardTypeData>
{
    [Authored]
    private List<RarityEvent> rarityEvents = [];

    protected override void dirtyUpdate()
    {
        foreach (var rarityEvent in rarityEvents)
        {
            if (rarityEvent.Rarity == Model!.Rarity)
            {
                rarityEvent.Event.Invoke();
            }
        }
    }

    public sealed class RarityEvent
    {
        [Authored]
        public Rarities Rarity;

        [Authored]
        public SceneEvent Event = new();
    }
}
