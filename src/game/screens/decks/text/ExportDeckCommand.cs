using System.Collections;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.content;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.text;

/// <summary>
/// Writes a deck as a text that players can read, exchange and paste. It is there as soon as the command has been executed. Cards go by
/// their sets and numbers; the names are those of the player's language.
/// </summary>
/// <param name="cards">How many copies of each card the deck's piles have.</param>
/// <param name="data">The cards. Those that are missing here are left out.</param>
/// <param name="format">The deck's flavour; empty for none.</param>
public sealed class ExportDeckCommand(
    IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> cards, IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> data, string format)
    : Command
{
    public ExportDeckCommand(DeckComponent deck)
        : this(
            DeckUtil.StripPileSpecification(deck.Piles),
            Archetypes.Find().ArchetypesForIDs([.. deck.Piles.Values.SelectMany(static pile => pile.Keys).Distinct()])
                .ToDictionary(static card => card.ArchetypeID),
            DeckFlavors.Of(deck).FirstOrDefault(DeckFormatData.DefaultDeckFlavor))
    {
    }

    public string ExportString { get; private set; } = "";

    protected override IEnumerator execute()
    {
        var lines = new List<string>();

        if (format.Length > 0 && Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"))
        {
            lines.Add(DeckListFormat.FormatPrefix + format);
        }

        if (cards.TryGetValue(DeckConstants.GENERAL_PILE, out var main))
        {
            write(main, lines);
        }

        if (cards.TryGetValue(DeckConstants.MARKET_PILE, out var market) && market.Count > 0)
        {
            lines.Add(DeckListFormat.MarketLine);
            write(market, lines);
        }

        ExportString = string.Join(Environment.NewLine, lines);
        yield break;
    }

    private void write(IReadOnlyDictionary<ArchetypeID, int> pile, List<string> lines)
    {
        var found = new List<ArchetypeComponent>(pile.Keys.Select(data.GetValueOrDefault).OfType<ArchetypeComponent>());
        var totals = new OrderedDictionary<CardExportKey, (string Name, int Count)>();
        found.Sort(SortUtil.SortCardsForDeckList);

        foreach (var card in found)
        {
            if (card.TryGetOne<CardTypeData>() is not { SetNumber: >= 0, CardNumber: >= 0 } type)
            {
                Log.Warning($"ArchetypeID {card.ArchetypeID} is missing card or set number, ignoring");
                continue;
            }

            var key = new CardExportKey(type.SetNumber, type.CardNumber);
            var (name, count) = totals.GetValueOrDefault(key, (card.TryGetOne<NameLookup>()?.Name ?? "???", 0));
            totals[key] = (name, count + pile[card.ArchetypeID]);
        }

        lines.AddRange(totals.Where(static total => total.Value.Count > 0)
            .Select(static total => DeckListFormat.Write(total.Value.Count, total.Value.Name, total.Key)));
    }
}
