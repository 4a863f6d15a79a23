using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.core.archetypes;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>What the player picks from, and what they have picked: their deck, and the cards beside it.</summary>
public sealed class DraftData : VersionedDataComponent
{
    private readonly Dictionary<Sources, (VersionedList<ArchetypeID> Items, ArchetypeStacks Stack)> areas;

    public DraftData()
    {
        var mana = new BasicMana();
        areas = new()
        {
            [Sources.Collection] = (new(), new ArchetypeStacks(Sources.Draft, combinePremiums: true, mana)),
            [Sources.Deck] = (new(), new ArchetypeStacks(Sources.Deck, combinePremiums: true, mana)),
            [Sources.Sideboard] = (new(), new ArchetypeStacks(Sources.Sideboard, combinePremiums: true, mana)),
        };
        Cards = new DeckAndSideboardCards(canRemove: true, new DeckSource(areas[Sources.Deck].Stack), new SideboardSource(areas[Sources.Sideboard].Stack));
    }

    /// <summary>The deck and what lies beside it, as lists show them.</summary>
    public DeckAndSideboardCards Cards { get; }

    /// <summary>Where the next card goes: the deck or what lies beside it, whichever the player looks at.</summary>
    public Sources ActiveSource
    {
        get => Cards.ArchetypeSource;
        set
        {
            if (Cards.ArchetypeSource != value)
            {
                Cards.ArchetypeSource = value;
                markDirty();
            }
        }
    }

    public int RemainingPicks
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>Whether the server has answered the last pick.</summary>
    public bool Loaded
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    /// <summary>Whether a card was taken for the player, who let the others wait, since they last did anything.</summary>
    public bool IsAway { get; set; }

    /// <summary>What the player has taken last; null if that was before they came here.</summary>
    public ArchetypeID? Taken { get; set; }

    /// <summary>From 1.</summary>
    public int Pack { get; set; }

    /// <summary>Null where cards come from no pack.</summary>
    public LocalizableText? PackName
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>When the player is given a card because the others at the table wait; null if nobody does.</summary>
    public ZarnTime? Due
    {
        get;
        set => change(ref field, value);
    }

    public override ulong Version => base.Version + GetAreaVersion(Sources.Deck) + GetAreaVersion(Sources.Sideboard);

    /// <exception cref="InvalidOperationException">There is no such area.</exception>
    public ReadOnlyVersionedList<ArchetypeID> GetItems(Sources area) => areaOf(area).Items.AsReadOnly;

    /// <inheritdoc cref="GetItems"/>
    public ArchetypeStacks GetStack(Sources area) => areaOf(area).Stack;

    /// <inheritdoc cref="GetItems"/>
    public ulong GetAreaVersion(Sources area) => areaOf(area).Items.Version;

    /// <summary>Replaces what is there.</summary>
    public void AddItems(Sources area, IEnumerable<ArchetypeID> cards)
    {
        var (items, stack) = areaOf(area);
        items.Set(cards);
        stack.SetAllCounts(items.CountBy(static card => card).ToDictionary());
    }

    public void AddItem(Sources area, ArchetypeID card)
    {
        var (items, stack) = areaOf(area);
        items.Add(card);
        stack.AddToCount(card, 1);
    }

    /// <returns>Whether there was one.</returns>
    public bool RemoveItem(Sources area, ArchetypeID card)
    {
        var (items, stack) = areaOf(area);

        if (!items.Remove(card))
        {
            return false;
        }

        stack.AddToCount(card, -1);
        return true;
    }

    public void Clear(Sources area) => AddItems(area, []);

    public int GetCount(Sources area, ArchetypeID card) => areaOf(area).Items.Count(card.Equals);

    private (VersionedList<ArchetypeID> Items, ArchetypeStacks Stack) areaOf(Sources area) =>
        areas.TryGetValue(area, out var found) ? found : throw new InvalidOperationException($"Unsupported Draft Area:{area}");

    private sealed class SideboardSource(ArchetypeStacks stacks) : DeckSource(stacks)
    {
        public override Sources ArchetypeSource => Sources.Sideboard;
    }
}
