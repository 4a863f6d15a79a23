/*
 * Turns deck cards into the entries, pictures and figures that a deck tracker shows. GetCard
 * describes one card as text, CardComparer orders such entries, and DeckStatistics sums them up in
 * a DeckStats, which also writes the deck as an importable list. Type and cost travel between
 * these steps as strings, so the format that GetCard writes must stay readable for costOf and
 * equal to the names that DeckStats counts by. GetCard leaves InitialCount unset, and DeckStats
 * skips entries without it, so it has to be filled in between.
 */
using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.decks.model;
using vantrel.decks.text;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.decks.tracker;

namespace vantrel.decks.tracker;

/// <summary>Tells of cards what viewers of a match read.</summary>
public sealed class VantrelDeckTrackerSource : IDeckTrackerSource
{
    private const string unknown = "???";

    /// <summary>
    /// Must equal what GetCard writes as Type, since the comparer and the statistics recognise
    /// power cards by this text.
    /// </summary>
    private static readonly string power = nameof(CardTypes.Power);

    /// <summary>By cost and name. Power cards come last.</summary>
    public IComparer<DeckTrackerCardInPile> CardComparer { get; } = Comparer<DeckTrackerCardInPile>.Create(static (one, other) =>
        (one.Card.Type == power, costOf(one.Card)).CompareTo((other.Card.Type == power, costOf(other.Card))) is var order && order != 0
            ? order
            : string.Compare(one.Card.Name, other.Card.Name, StringComparison.CurrentCulture));

    /// <summary>
    /// Null if the deck has no such pile or the pile is empty.
    /// </summary>
    public string? GetDeckImage(DeckComponent deck) =>
        deck.Piles.TryGetValue(DeckConstants.DECK_BOX_PILE, out var pictures) ? pictures.Keys.FirstOrDefault()?.ToString() : null;

    public ArchetypeID ResolveArchetypeID(ArchetypeID card) =>
        Archetypes.Find().TryGetArchetype(card, out var known) && known.GetAttribute(VantrelAttributes.ArchID).Value is { } id ? id : card;

    /// <summary>
    /// Null for deck images, which are no cards to list. An unknown card still gets an entry, with
    /// placeholders in place of its data.
    /// </summary>
    public DeckTrackerCardInPile? GetCard(ArchetypeID card, string pile)
    {
        if (!Archetypes.Find().TryGetArchetype(card, out var known))
        {
            return new DeckTrackerCardInPile(pile, new DeckTrackerCard { ArchetypeId = card, Cost = "?", Name = unknown, Type = unknown });
        }

        var data = known.Composition!;
        var (type, cost) = (data.TryGetOne<CardTypeData>()?.CardType, data.TryGetOne<CardCostData>());
        return type == CardTypes.DeckImage ? null : new DeckTrackerCardInPile(pile, new DeckTrackerCard
        {
            ArchetypeId = card,
            Cost = (cost?.Cost ?? 0).ToString(CultureInfo.InvariantCulture) + cost?.CostSuffix,
            Name = data.TryGetOne<NameLookup>()?.Name ?? unknown,
            Type = type?.ToString() ?? "",
            Faction = factionOf(data.TryGetOne<ColorsData>()),
        });
    }

    public object DeckStatistics(IEnumerable<DeckTrackerCardInPile> cards) => new DeckStats([.. cards]);

    /// <summary>
    /// Undoes the text form of a cost: "3+" becomes "3 ", and the trailing space is allowed, so it
    /// gives 3. What is no number, such as the "?" of an unknown card, gives 0.
    /// </summary>
    private static int costOf(DeckTrackerCard card) =>
        int.TryParse(card.Cost.Replace('+', ' '), NumberStyles.Integer, CultureInfo.InvariantCulture, out var cost) ? cost : 0;

    /// <summary>
    /// A card of several colors gets the marker first and then each of its colors.
    /// </summary>
    private static string[] factionOf(ColorsData? colors) =>
        colors is null || colors.IsColorless ? [DeckStats.Colorless]
        : colors.IsMultiColor ? [DeckStats.Several, .. colors.Select(static color => color.ToString())]
        : [colors.First.ToString()];

    /// <summary>A deck in numbers, and as a list that others can paste.</summary>
    private sealed class DeckStats
    {
        public const string Colorless = "Colorless";
        public const string Several = "MultiRune";

        private const string highest = "7+";

        /// <summary>
        /// Both piles add to the same figures. The property initializers have run by now, so the
        /// dictionaries are ready for count.
        /// </summary>
        public DeckStats(DeckTrackerCardInPile[] cards)
        {
            var lines = new List<string>();
            count(cards, DeckConstants.GENERAL_PILE, lines);

            // The market line is written only if a card follows it; the importer puts what comes
            // after it into the market.
            if (Array.Exists(cards, static card => card.Pile == DeckConstants.MARKET_PILE))
            {
                lines.Add(DeckListFormat.MarketLine);
                count(cards, DeckConstants.MARKET_PILE, lines);
            }

            ExportInfo = string.Join("<br>", lines);
        }

        /// <summary>
        /// A card counts under each of its colors: 3 copies of a Fire and Time card add 3 to both,
        /// so the sum can exceed the number of cards.
        /// </summary>
        [JsonName("colorCounts")]
        public Dictionary<string, int> ColorCounts { get; } = zeroes(Colorless, "Fire", "Justice", "Primal", "Shadow", "Time");

        [JsonName("costCounts")]
        public Dictionary<string, int> CostCounts { get; } = zeroes("0", "1", "2", "3", "4", "5", "6", highest);

        [JsonName("typeCounts")]
        public Dictionary<string, int> TypeCounts { get; } = zeroes("Unit", "Item", "Spell", "Power");

        [JsonName("exportInfo")]
        public string ExportInfo { get; }

        private static Dictionary<string, int> zeroes(params string[] names) => names.ToDictionary(static name => name, static _ => 0);

        /// <summary>
        /// Names without an entry are ignored, so the keys set up by zeroes are the only ones that
        /// get out. Several has none among the colors and is passed over here.
        /// </summary>
        private static void add(Dictionary<string, int> counts, string name, int count)
        {
            if (counts.TryGetValue(name, out var known))
            {
                counts[name] = known + count;
            }
        }

        private void count(DeckTrackerCardInPile[] cards, string pile, List<string> lines)
        {
            foreach (var card in cards.Where(card => card.Pile == pile).Select(static card => card.Card))
            {
                if (card.InitialCount is not { } copies)
                {
                    continue;
                }

                // Power cards are left out of colors and costs, but still count among the types
                // below.
                if (card.Type != power)
                {
                    foreach (var color in card.Faction ?? [])
                    {
                        add(ColorCounts, color, copies);
                    }

                    // Costs of 7 and more share one entry: 6 goes to "6", while 7 and 9 both go to
                    // "7+".
                    add(CostCounts, costOf(card) > 6 ? highest : costOf(card).ToString(CultureInfo.InvariantCulture), copies);
                }

                // Sites and whatever else there is have no number of their own.
                add(TypeCounts, card.Type, copies);

                // A card that is unknown or has a negative number can't be written as a list line.
                // It stays in the figures all the same.
                if (Archetypes.Find().TryGetArchetype(card.ArchetypeId!, out var known)
                    && known.Composition!.TryGetOne<CardTypeData>() is { SetNumber: >= 0, CardNumber: >= 0 } type)
                {
                    lines.Add(DeckListFormat.Write(copies, card.Name, new CardExportKey(type.SetNumber, type.CardNumber)));
                }
            }
        }
    }
}
