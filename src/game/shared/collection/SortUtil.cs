using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>The orders in which cards stand.</summary>
public static class SortUtil
{
    private static readonly ArchetypeID seekPower = new("f5bdeca3-2926-4de1-b92d-768960023e70");
    private static readonly PerGame<HashSet<ArchetypeID>> seekPowerArchetypes = new(static () => []);

    /// <summary>All versions of the card that fetches power cards.</summary>
    public static IReadOnlySet<ArchetypeID> SeekPowerArchetypes => seekPowerArchetypes.Value;

    /// <summary>In the list of a deck: by cost, power last, then by name.</summary>
    public static int SortCardsForDeckList(ArchetypeComponent card, ArchetypeComponent other)
    {
        var (type, otherType) = (card.GetOne<CardTypeData>(), other.GetOne<CardTypeData>());
        var order = type.CardType == CardTypes.Power && otherType.CardType == CardTypes.Power
            ? string.CompareOrdinal(colorsOf(card), colorsOf(other))
            : 0;

        return order != 0 ? order
            : rankOf(type) is var rank && rank.CompareTo(rankOf(otherType)) is var byKind and not 0 ? byKind
            : card.GetOne<CardCostData>().Cost.CompareTo(other.GetOne<CardCostData>().Cost) is var byCost and not 0 ? byCost
            : TextLocalization.CurrentCultureInfo.CompareInfo.Compare(card.GetOne<NameLookup>().Name, other.GetOne<NameLookup>().Name) is var byName and not 0 ? byName
            : type.ArtVersion != otherType.ArtVersion ? type.ArtVersion.CompareTo(otherType.ArtVersion)
            : type.IsPremium.CompareTo(otherType.IsPremium);

        static int rankOf(CardTypeData type) => !type.IsMana ? 0 : type.IsAdvancedMana ? 1 : 2;

        static string colorsOf(ArchetypeComponent card) => string.Concat(card.GetOne<ColorsData>().Select(static color => (char)('0' + color)));
    }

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
        seekPowerArchetypes.Value.UnionWith(Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(seekPower));
    }
}
