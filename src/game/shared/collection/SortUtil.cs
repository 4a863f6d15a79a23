using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>The orders in which cards stand.</summary>
public static class SortUtil
{
    /// <summary>The card that fetches power cards, in its first version.</summary>
    public static readonly ArchetypeID SeekPower = new("f5bdeca3-2926-4de1-b92d-768960023e70");

    private static readonly PerGame<HashSet<ArchetypeID>> seekPowerArchetypes = new(static () => []);

    /// <summary>All versions of <see cref="SeekPower"/>.</summary>
    public static IReadOnlySet<ArchetypeID> SeekPowerArchetypes => seekPowerArchetypes.Value;

    /// <summary>In the list of a deck: by cost, power last, then by name.</summary>
    public static int SortCardsForDeckList(ArchetypeComponent card, ArchetypeComponent other)
    {
        var (type, otherType) = (card.GetOne<CardTypeData>(), other.GetOne<CardTypeData>());
        return comparePowerColors(card.Composition!, other.Composition!) is var order and not 0 ? order
            : rankOf(type).CompareTo(rankOf(otherType)) is var byKind and not 0 ? byKind
            : compareCosts(card.Composition!, other.Composition!) is var byCost and not 0 ? byCost
            : compareNames(card.Composition!, other.Composition!);

        static int rankOf(CardTypeData type) => !type.IsMana ? 0 : type.IsAdvancedMana ? 1 : 2;
    }

    /// <summary>Where a player shows cards in a match: by cost, then by name, and power by colours.</summary>
    public static int SortCardsForPlaymatReveal(DataComposition card, DataComposition other) =>
        comparePowerColors(card, other) is var order and not 0 ? order
        : compareCosts(card, other) is var byCost and not 0 ? byCost
        : isPower(card).CompareTo(isPower(other)) is var byKind and not 0 ? byKind
        : compareNames(card, other);

    /// <summary>In a collection: cards that fetch power, then by colours, power before other cards, cost and name.</summary>
    public static int SortCardsForCollectionView(DataComposition card, DataComposition other)
    {
        return card == other ? 0
            : isSeeker(other).CompareTo(isSeeker(card)) is var order and not 0 ? order
            : compareColors(card.GetOne<CardColorsData>().ColorList, other.GetOne<CardColorsData>().ColorList) is var byColors and not 0 ? byColors
            : rankOf(card).CompareTo(rankOf(other)) is var byKind and not 0 ? byKind
            : compareCosts(card, other) is var byCost and not 0 ? byCost
            : compareNames(card, other);

        static bool isSeeker(DataComposition card) => SeekPowerArchetypes.Contains(card.GetOne<ArchetypeComponent>().ArchetypeID);

        static int rankOf(DataComposition card) => CardTypeData.Get(card) is { IsMana: true } type ? (type.IsAdvancedMana ? 1 : 0) : 2;
    }

    /// <summary>The rarest first, then as in a collection.</summary>
    public static int SortCardsForRewardPreviewView(ArchetypeComponent card, ArchetypeComponent other) =>
        rarityOf(other).CompareTo(rarityOf(card)) is var order and not 0 ? order : SortCardsForCollectionView(card.Composition!, other.Composition!);

    /// <summary>Where a few stand for many: the rarest first, then the dearest.</summary>
    public static IEnumerable<ArchetypeComponent> SortCardsByWorth(IEnumerable<ArchetypeComponent> cards) =>
        cards.OrderByDescending(static card => card.GetOne<CardTypeData>().Rarity).ThenByDescending(static card => card.GetOne<CardCostData>().Cost);

    /// <summary>Power comes first, the rest in an order that is always the same.</summary>
    public static int SortManaToLeftArchetypes(ArchetypeComponent card, ArchetypeComponent other) =>
        isPower(other.Composition!).CompareTo(isPower(card.Composition!)) is var order and not 0 ? order : card.ArchetypeID.CompareTo(other.ArchetypeID);

    /// <summary>The rarest last. Of cards that are equally rare, those come first that have appeared before.</summary>
    public static int SortByRarityAndReprint(ArchetypeComponent card, ArchetypeComponent other) =>
        rarityOf(card).CompareTo(rarityOf(other)) is var order and not 0 ? order : isReprint(other).CompareTo(isReprint(card));

    /// <summary>The versions of a card that players like best come first.</summary>
    public static int SortCardsForAutomaticAddToDeck(ArchetypeComponent card, ArchetypeComponent other)
    {
        var (type, otherType) = (card.GetOne<CardTypeData>(), other.GetOne<CardTypeData>());
        return otherType.IsPremium.CompareTo(type.IsPremium) is var order and not 0 ? order : otherType.ArtVersion.CompareTo(type.ArtVersion);
    }

    /// <summary>Finds the versions anew. Call it whenever the families of cards have changed.</summary>
    public static void InitializeSeekPowerArchetypeSet()
    {
        seekPowerArchetypes.Value.Clear();
        seekPowerArchetypes.Value.UnionWith(Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(SeekPower));
    }

    private static int rarityOf(ArchetypeComponent card) => (int)(ArchetypeUtil.GetCardType(card)?.Rarity ?? (Rarities)(-1));

    private static bool isReprint(ArchetypeComponent card) => ArchetypeUtil.GetCardType(card) is { IsReprint: true };

    private static bool isPower(DataComposition card) => CardTypeData.Get(card)?.CardType == CardTypes.Power;

    /// <summary>Other cards than power don't stand by their colours.</summary>
    private static int comparePowerColors(DataComposition card, DataComposition other)
    {
        return isPower(card) && isPower(other) ? string.CompareOrdinal(colorsOf(card), colorsOf(other)) : 0;

        static string colorsOf(DataComposition card) => string.Concat(card.GetOne<ColorsData>().Select(static color => (char)('0' + color)));
    }

    private static int compareColors(Colors[] colors, Colors[] others) =>
        (colors.Length == 0).CompareTo(others.Length == 0) is var order and not 0 ? order
        : colors.Length != others.Length ? colors.Length.CompareTo(others.Length)
        : colors.AsSpan().SequenceCompareTo(others);

    private static int compareCosts(DataComposition card, DataComposition other) =>
        card.GetOne<CardCostData>().Cost.CompareTo(other.GetOne<CardCostData>().Cost);

    private static int compareNames(DataComposition card, DataComposition other)
    {
        var (type, otherType) = (card.GetOne<CardTypeData>(), other.GetOne<CardTypeData>());
        return TextLocalization.CurrentCultureInfo.CompareInfo.Compare(card.GetOne<NameLookup>().Name, other.GetOne<NameLookup>().Name) is var order and not 0
            ? order
            : type.ArtVersion != otherType.ArtVersion ? type.ArtVersion.CompareTo(otherType.ArtVersion)
            : type.IsPremium.CompareTo(otherType.IsPremium);
    }
}
