using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.edit;

/// <summary>The cards of a deck and its market that the player doesn't own, as often as they are missing.</summary>
/// <param name="basicMana">Those of the screen, which everybody has.</param>
/// <param name="piles">The deck and its market.</param>
public sealed class UnownedCountsData(BasicMana basicMana, params IArchetypeStacks[] piles) : VersionedDataComponent
{
    private readonly Collection collection = Collection.Find();
    private readonly ArchetypeStacks unowned = new(ArchetypeSourceData.Sources.Purchase, combinePremiums: true, basicMana);
    private readonly HashSet<ArchetypeID> free = [.. basicMana.NonPremium.Values.Concat(basicMana.Premium.Values).SelectMany(static cards => cards)];
    private ulong countedVersion;

    public ArchetypeStacks Stacks
    {
        get
        {
            if (countedVersion != Version)
            {
                countedVersion = Version;
                unowned.SetAllCounts(count());
            }

            return unowned;
        }
    }

    public override ulong Version
    {
        get
        {
            var sum = base.Version + collection.Version;

            foreach (var pile in piles)
            {
                sum += pile.CountsVersion;
            }

            return sum;
        }
    }

    /// <summary>How many copies of a card, in just this version, are in the deck and its market.</summary>
    public int CountUsed(ArchetypeID card) => piles.Sum(pile => pile.Counts.GetValueOrDefault(card));

    private Dictionary<ArchetypeID, int> count()
    {
        var missing = new Dictionary<ArchetypeID, int>();

        foreach (var (card, count) in piles.SelectMany(static pile => pile.Counts))
        {
            if (!free.Contains(card))
            {
                missing[card] = missing.GetValueOrDefault(card, -collection.GetTotalCount(card)) + count;
            }
        }

        return missing.Where(static card => card.Value > 0).ToDictionary();
    }
}
