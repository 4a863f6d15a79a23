using vantrel.collection;
using vrk.core.archetypes;

namespace vantrel.deckEditor.hand;

/// <summary>The first hand with which the player tries the deck, on the screen where decks are built.</summary>
public sealed class SampleHandProvider : Component
{
    private bool showing;

    /// <summary>The cards, power first.</summary>
    public IReadOnlyList<ArchetypeComponent> Archetypes { get; private set; } = [];

    /// <summary>How many hands the player has put back.</summary>
    public int DiscardedCount { get; private set; }

    /// <summary>Whether the cards lie open.</summary>
    public bool Showing
    {
        get => showing;
        set
        {
            if (showing != value)
            {
                showing = value;
                Version++;
            }
        }
    }

    /// <summary>Whether the last hand is out of sight.</summary>
    public bool ReadyForNewCards { get; set; }

    public ulong Version { get; private set; }

    public void Set(SampleHand hand)
    {
        Archetypes = [.. vrk.core.archetypes.Archetypes.Find().ArchetypesForIDs(hand.Archetypes)
            .Order(Comparer<ArchetypeComponent>.Create(SortUtil.SortManaToLeftArchetypes))];
        DiscardedCount = hand.RedrawnHands;
        Version++;
    }
}
