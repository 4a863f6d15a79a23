using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>
/// Where a card stands in the collection: cards that fetch power come first, then it goes by colours, power before other cards,
/// cost and name. Thousands are sorted at once, so that all but the name is one number.
/// </summary>
internal readonly record struct CardOrder(ArchetypeComponent Card, ulong Rank, string Name, int Version, bool IsPremium)
{
    private static readonly Comparer<CardOrder> byRank = Comparer<CardOrder>.Create(static (card, other) => card.Rank.CompareTo(other.Rank));

    /// <summary>Reads what counts from the card.</summary>
    /// <param name="card">Any card.</param>
    /// <param name="seekers">The cards that fetch power.</param>
    public static CardOrder Of(ArchetypeComponent card, IReadOnlySet<ArchetypeID> seekers)
    {
        var name = card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText ?? "";
        var isAdvancedPower = card.GetAttribute(VantrelAttributes.AdvancedMana).Value == true;
        var isPower = card.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Power;
        var rank = seekers.Contains(card.ArchetypeID) ? 0ul : 1;
        rank = (rank << 19) | rankOf(card.GetAttribute(VantrelAttributes.ColorList).Value ?? []);
        rank = (rank << 2) | (isAdvancedPower ? 1ul : isPower ? 0ul : 2);
        rank = (rank << 16) | (uint)Math.Clamp(card.GetAttribute(VantrelAttributes.Cost).Value ?? 0, 0, ushort.MaxValue);
        return new CardOrder(
            card, rank, name, card.GetAttribute(VantrelAttributes.ArtVersion).Value ?? 0, card.GetAttribute(VantrelAttributes.IsPremium).Value == true);
    }

    /// <summary>Needs nothing of the cards any more, so that any thread can do it. Comparing names takes nearly all the time.</summary>
    public static void Sort(CardOrder[] cards, CultureInfo language)
    {
        Array.Sort(cards, byRank);
        var byName = Comparer<CardOrder>.Create((card, other) =>
            language.CompareInfo.Compare(card.Name, other.Name) is var order and not 0 ? order
            : card.Version != other.Version ? card.Version.CompareTo(other.Version)
            : card.IsPremium != other.IsPremium ? card.IsPremium.CompareTo(other.IsPremium)
            : card.Card.ArchetypeID.CompareTo(other.Card.ArchetypeID));
        var equals = new List<Range>();

        for (var (start, end) = (0, 0); start < cards.Length; start = end)
        {
            while (end < cards.Length && cards[end].Rank == cards[start].Rank)
            {
                end++;
            }

            equals.Add(start..end);
        }

        Parallel.ForEach(equals, range => cards.AsSpan(range).Sort(byName));
    }

    /// <summary>Whether it is the premium print of that card, on which the same is written.</summary>
    public bool IsPrintOf(CardOrder other) => IsPremium && !other.IsPremium && Rank == other.Rank && Version == other.Version && Name == other.Name;

    /// <summary>Cards without colours come last, and those with several after those with one.</summary>
    private static ulong rankOf(Colors[] colors)
    {
        var rank = colors.Length == 0 ? 15ul : (ulong)Math.Min(colors.Length, 5);

        for (var i = 0; i < 5; i++)
        {
            rank = (rank * 8) + (i < colors.Length ? (uint)colors[i] : 0);
        }

        return rank;
    }
}
