/*
 * Collects the restriction names found on the cards of all the deck's piles and tells each
 * authored entry whether its own name is among them. Each entry passes that on to two events with
 * opposite values. All of them are told false in start, before any card is looked at.
 */
using vantrel.cards.archetypes;
using vantrel.decks.edit.lists;
using vrk.core.archetypes;

namespace vantrel.decks.edit.signals;

/// <summary>Tells which restrictions the cards of a deck lay upon it. None has any yet, so no screen shows them.</summary>
public sealed class SpecialDeckRestrictionRenderer : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private EventData[] rendererEvents = [];

    private Archetypes archetypes = null!;

    protected override void start()
    {
        archetypes = Archetypes.Find();
        Array.ForEach(rendererEvents, static restriction => restriction.Tell(isActive: false));
    }

    protected override void dirtyUpdate()
    {
        var found = new HashSet<string>();

        // Only the active version of a stack is asked, and its Count plays no part. A card without
        // the attribute adds nothing, and an unknown one is logged while the rest still count.
        foreach (var stack in Model!.AllSourceItems)
        {
            if (archetypes.TryGetArchetype(stack.ActiveArchetypeID, out var card))
            {
                found.UnionWith(card.GetAttribute(VantrelAttributes.SpecialDeckRestrictions).Value ?? []);
            }
            else
            {
                Log.Warning($"Failed to find archetype {stack.ActiveArchetypeID}. Skipping.");
            }
        }

        Array.ForEach(rendererEvents, restriction => restriction.Tell(found.Contains(restriction.RestrictionName)));
    }

    public sealed class EventData
    {
        [Authored]
        private SceneEvent<bool> onActive = new();

        [Authored]
        private SceneEvent<bool> onInactive = new();

        [Authored]
        public string RestrictionName { get; private set; } = "";

        internal void Tell(bool isActive)
        {
            onActive.Invoke(isActive);
            onInactive.Invoke(!isActive);
        }
    }
}
