/*
 * Keeps the card counts of one pile and derives its stacks, cards and total from them. Methods
 * that change the pile write to counts, and updated() rebuilds the rest once CountsVersion differs
 * from the value it last saw. Reading Stacks, StacksByArchID, CardsByArchID or TotalCardCount does
 * this first, so a change made with update: false still shows there. StacksVersion brings nothing
 * up to date, so call UpdateStacks before comparing it.
 */
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.model;

/// <summary>Makes stacks of the cards of a pile. A card keeps its stack, as the same object, as long as the pile has an entry for it.</summary>
/// <param name="source">What the pile is.</param>
/// <param name="combinePremiums">Whether regular and premium copies of a card stand in one stack.</param>
/// <param name="basicMana">Those of the screen.</param>
public sealed class ArchetypeStacks(ArchetypeSourceData.Sources source, bool combinePremiums, BasicMana? basicMana = null) : IArchetypeStacks
{
    public readonly bool CombinePremiums = combinePremiums;

    private readonly VersionedMap<ArchetypeID, int> counts = [];
    private readonly Archetypes archetypes = Archetypes.Find();
    private readonly ArchetypeFamilyUtil families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
    /// <summary>
    /// With premiums combined, a stack has one key for both versions: the ID of whichever card
    /// asked for it first.
    /// </summary>
    private readonly Dictionary<ArchetypeID, ArchetypeStack> stacks = [];
    private readonly HashSet<ArchetypeStack> shown = [];
    private readonly Dictionary<ArchetypeID, ArchetypeComponent> cards = [];
    private int totalCardCount;
    private ulong cachedCounts;
    /// <summary>
    /// Starts at 1 so that a reader whose own remembered version starts at 0, as in PileSource,
    /// sees a difference at its first look.
    /// </summary>
    private ulong stacksVersion = 1;

    /// <summary>
    /// A new value moves no version, and stacks already made keep the ArchetypeSourceData that they
    /// were given.
    /// </summary>
    public ArchetypeSourceData.Sources Source { get; set; } = source;

    public ReadOnlyVersionedMap<ArchetypeID, int> Counts => counts.AsReadOnly;

    public BasicMana BasicMana { get; set; } = basicMana ?? new BasicMana();

    /// <summary>
    /// The live set, not a copy: the next update clears and refills it.
    /// </summary>
    public IReadOnlyCollection<ArchetypeStack> Stacks => updated().shown;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeStack> StacksByArchID => updated().stacks;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> CardsByArchID => updated().cards;

    public int TotalCardCount => updated().totalCardCount;

    public ulong StacksVersion => stacksVersion + archetypes.Version;

    public ulong CountsVersion => counts.Version + archetypes.Version;

    /// <summary>
    /// In these piles a card with 0 copies still has a stack. In others, such as Deck, a count of 0
    /// is logged and left out.
    /// </summary>
    private bool keepsEmptyStacks => Source is ArchetypeSourceData.Sources.Collection or ArchetypeSourceData.Sources.Sideboard
        or ArchetypeSourceData.Sources.Draft or ArchetypeSourceData.Sources.Market or ArchetypeSourceData.Sources.Event;

    /// <param name="id">Whose count it is.</param>
    /// <param name="count">Nothing below 0 counts.</param>
    /// <param name="update">False if more changes follow at once.</param>
    public void SetCount(ArchetypeID id, int count, bool update = true)
    {
        // Setting 0 keeps the entry, whereas AddToCount removes it when the sum comes to 0.
        counts[id] = Math.Max(count, 0);
        updateIf(update);
    }

    /// <inheritdoc cref="SetCount"/>
    public void AddToCount(ArchetypeID id, int amount, bool update = true)
    {
        counts.TryGetValue(id, out var count);

        if (count + amount == 0)
        {
            counts.Remove(id);
        }
        else
        {
            counts[id] = count + amount;
        }

        updateIf(update);
    }

    /// <inheritdoc cref="SetCount"/>
    public void AddAllCounts(IEnumerable<KeyValuePair<ArchetypeID, int>> newCounts, bool update = true)
    {
        foreach (var (id, amount) in newCounts)
        {
            // One update after the loop serves all the cards, instead of a rebuild for each.
            AddToCount(id, amount, update: false);
        }

        updateIf(update);
    }

    /// <inheritdoc cref="SetCount"/>
    public void SetAllCounts(IDictionary<ArchetypeID, int> newCounts, bool update = true)
    {
        counts.Set(newCounts);
        updateIf(update);
    }

    public void RemoveStack(ArchetypeID id)
    {
        if (counts.Remove(id))
        {
            // Moved here because updated() doesn't move it when no stack is left.
            stacksVersion++;
            UpdateStacks();
        }
    }

    /// <inheritdoc cref="SetCount"/>
    public void Clear(bool update = true)
    {
        counts.Clear();
        stacksVersion++;
        updateIf(update);
    }

    /// <summary>
    /// Doesn't update first, so it may make the stack itself; the next update then finds and shows
    /// that same object.
    /// </summary>
    public ArchetypeStack? FindStack(ArchetypeComponent card) => counts.ContainsKey(card.ArchetypeID) ? stackOf(card) : null;

    public void UpdateStacks() => updated();

    /// <summary>Takes over other counts for some cards, whatever they are. Nobody looks for stacks before they are needed.</summary>
    internal void Change(IEnumerable<KeyValuePair<ArchetypeID, int>> newCounts)
    {
        foreach (var (id, count) in newCounts)
        {
            counts[id] = count;
        }
    }

    private void updateIf(bool isWanted)
    {
        if (isWanted)
        {
            UpdateStacks();
        }
    }

    private ArchetypeStacks updated()
    {
        if (cachedCounts == CountsVersion)
        {
            return this;
        }

        // Set before the rebuild, so a call that comes back here meanwhile returns at once instead
        // of starting another.
        cachedCounts = CountsVersion;
        totalCardCount = 0;
        shown.Clear();
        findCards();

        foreach (var (id, count) in counts)
        {
            if (count == 0 && !keepsEmptyStacks)
            {
                Log.Error($"Sent an ArchetypeID from server that isn't a valid Archetype: {id}");
            }
            else if (cards.TryGetValue(id, out var card))
            {
                // Both versions of a card can lead to one stack, which the set holds once while
                // the total takes both counts: 2 regular and 1 premium give one stack and a total
                // of 3.
                shown.Add(stackOf(card));
                totalCardCount += count;
            }
        }

        // Runs after shown is complete, since a stack filed under one version may be there for the
        // other. Removing entries from a Dictionary while going through it is allowed; adding some
        // would throw.
        foreach (var (id, stack) in stacks)
        {
            if (!shown.Contains(stack))
            {
                stacks.Remove(id);
            }
        }

        if (shown.Count > 0)
        {
            stacksVersion++;
        }

        return this;
    }

    /// <summary>Asks only for the cards that are new, all at once.</summary>
    private void findCards()
    {
        // An ID for which no card came back stays missing and is asked for again at the next
        // update.
        var missing = counts.Keys.Where(id => !cards.ContainsKey(id)).ToArray();

        foreach (var card in missing.Length > 0 ? archetypes.ArchetypesForIDs(missing) : [])
        {
            cards[card.ArchetypeID] = card;
        }

        foreach (var id in cards.Keys)
        {
            if (!counts.ContainsKey(id))
            {
                cards.Remove(id);
            }
        }
    }

    private ArchetypeStack stackOf(ArchetypeComponent card)
    {
        if (stacks.TryGetValue(card.ArchetypeID, out var stack))
        {
            return stack;
        }

        if (!CombinePremiums)
        {
            return stacks[card.ArchetypeID] = make(card, premium: null);
        }

        var other = families.GetDoppelgangerID(card);

        // The other version may have made the stack already; sharing it is what keeps the pair
        // together.
        if (other is not null && stacks.TryGetValue(other, out stack))
        {
            return stack;
        }

        var otherCard = other is not null && archetypes.TryGetArchetype(other, out var found) ? found : null;
        // The regular card goes first whichever of the two asked. A premium card whose counterpart
        // is unknown takes the first place itself, with no premium beside it.
        return stacks[card.ArchetypeID] = card.GetAttribute(VantrelAttributes.IsPremium).Value == true && otherCard is not null
            ? make(otherCard, card)
            : make(card, otherCard);
    }

    private ArchetypeStack make(ArchetypeComponent common, ArchetypeComponent? premium)
    {
        var stack = new ArchetypeStack(common, this, premium);
        _ = new DataComposition(stack, new ArchetypeSourceData(Source));
        return stack;
    }
}
