using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.preferences;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.profile.collection;

/// <summary>How much the player owns of the cards of each set.</summary>
public sealed class CollectionProgressData : VersionedDataComponent
{
    private static readonly Rarities[] validRarities = [Rarities.Common, Rarities.Uncommon, Rarities.Rare, Rarities.Legendary];

    private readonly List<SetRarityCount> rarityCounts;
    private int displayedSet;
    private CollectionStatusTab currentlyDisplayedTab = EnumUtil.ParseOrDefault<CollectionStatusTab>(
        $"{(CollectionStatusTab)Prefs.Instance.LastSelectedCollectionStatusTab.Get().Get()}");

    public CollectionProgressData()
    {
        rarityCounts = count();
        displayedSet = MaxSetIndexToDisplay;
    }

    /// <summary>What counts as having a card.</summary>
    public enum CollectionStatusTab
    {
        Singles = 0,
        Playset = 1,
        FullSet = 2,
    }

    public int SetCount => rarityCounts.Count;

    public int MaxSetIndexToDisplay => rarityCounts.Count - 1;

    /// <summary>By its place. At first it is the newest.</summary>
    public int DisplayedSet
    {
        get => displayedSet;
        set => change(ref displayedSet, value);
    }

    public CollectionStatusTab CurrentlyDisplayedTab
    {
        get => currentlyDisplayedTab;
        set
        {
            if (currentlyDisplayedTab != value)
            {
                currentlyDisplayedTab = value;
                Prefs.Instance.LastSelectedCollectionStatusTab.Set((int)value);
                markDirty();
            }
        }
    }

    /// <summary>For the player to read.</summary>
    /// <param name="percentage">Null where there is nothing to own.</param>
    public static string Describe(int? percentage) => percentage is { } share ? (share / 100f).ToString("P0", CultureInfo.CurrentCulture) : "–";

    /// <summary>Of all cards of all sets, whatever is shown.</summary>
    public int CollectionTotal =>
        percentage(rarityCounts.Sum(static set => set.Of(Rarities.Invalid).Count), rarityCounts.Sum(static set => set.Of(Rarities.Invalid).Total)) ?? 0;

    public string DisplayedSetName => GetLocalizedSetName(displayedSet);

    /// <summary>The name of the set's picture.</summary>
    public string DisplayedSetImage => displayedSet >= 0 && displayedSet < SetCount ? rarityCounts[displayedSet].Set.Image : "";

    public Set? Shown => displayedSet >= 0 && displayedSet < SetCount ? rarityCounts[displayedSet].Set : null;

    public string GetLocalizedSetName(int setIndex) => setIndex >= 0 && setIndex < SetCount ? rarityCounts[setIndex].LocalizedSetName : "";

    /// <summary>The share that the player owns of the shown set, in percent; null if it has no such cards.</summary>
    /// <param name="rarity">Invalid for all.</param>
    public int? PercentageOf(Rarities rarity)
    {
        if (displayedSet < 0 || displayedSet >= SetCount)
        {
            return null;
        }

        var of = rarityCounts[displayedSet].Of(rarity);
        return percentage(
            currentlyDisplayedTab switch { CollectionStatusTab.Playset => of.Playsets, CollectionStatusTab.FullSet => of.PremiumPlaysets, _ => of.Count },
            of.Total);
    }

    /// <summary>Whoever has a little never reads 0, and only who has all reads 100.</summary>
    private static int? percentage(float amount, int total) => total == 0 ? null
        : amount / total * 100 is var share && share is > 0 and < 1 ? 1 : (int)MathF.Floor(share);

    private static List<SetRarityCount> count()
    {
        var (sets, collection, families) = (Finder.FindOrThrow<SetFiltersProvider>(), Collection.Find(), Finder.FindOrThrow<ArchetypeFamilyUtil>());
        var counts = new OrderedDictionary<WrappedID, SetRarityCount>();

        foreach (var set in sets.All.Values.Where(static set => !set.HiddenFromProfile))
        {
            counts.Add(set.ID, new SetRarityCount(set));
        }

        foreach (var card in Archetypes.Find().All.Values)
        {
            // Most archetypes are none that counts: their data isn't made for this.
            if (card.GetAttribute(VantrelAttributes.Rarity).Value is not { } rarity
                || !validRarities.Contains(rarity)
                || families.GetBaseArchetypeID(card) != card.ArchetypeID
                || card.TryGetOne<CardTypeData>() is not { ArtVersion: 0 } type)
            {
                continue;
            }

            var other = families.GetDoppelgangerID(card);
            var (regular, premium) = type.IsPremium ? (other, card.ArchetypeID) : (card.ArchetypeID, other);
            var (all, shining) = (countOf(regular) + countOf(premium), countOf(premium));

            foreach (var number in (int[])[type.SetNumber, .. type.ReprintSets ?? []])
            {
                if (sets.GetSetFromSetNumber(number, out var set) && counts.TryGetValue(set.ID, out var found))
                {
                    found.Of(rarity).Add(all, shining);
                    found.Of(Rarities.Invalid).Add(all, shining);
                }
            }
        }

        return [.. counts.Values.OrderBy(static set => set.Set.SortOrder)];

        int countOf(ArchetypeID? card) => card is null ? 0 : collection.GetTotalCount(card);
    }

    /// <summary>What the player owns of one set.</summary>
    private sealed class SetRarityCount(Set set)
    {
        private readonly Dictionary<Rarities, RarityCount> counts = validRarities.Append(Rarities.Invalid)
            .ToDictionary(static rarity => rarity, static _ => new RarityCount());

        public Set Set => set;

        public string LocalizedSetName { get; } = L.LT(set.Name);

        public RarityCount Of(Rarities rarity) => counts[rarity];
    }

    private sealed class RarityCount
    {
        /// <summary>How many different cards there are.</summary>
        public int Total { get; private set; }

        /// <summary>How many of them the player owns.</summary>
        public int Count { get; private set; }

        /// <summary>The parts of playsets that the player owns, together.</summary>
        public float Playsets { get; private set; }

        public float PremiumPlaysets { get; private set; }

        public void Add(int copies, int premium)
        {
            Total++;
            Count += copies > 0 ? 1 : 0;
            Playsets += Math.Min(copies, SetCards.Playset) / (float)SetCards.Playset;
            PremiumPlaysets += Math.Min(premium, SetCards.Playset) / (float)SetCards.Playset;
        }
    }
}

/// <summary>The name of the set that is shown.</summary>
public sealed class SetNameData(CollectionProgressData progress) : NameLookup
{
    public override ulong Version => base.Version + progress.Version;

    protected override string? name() => progress.DisplayedSetName;
}
