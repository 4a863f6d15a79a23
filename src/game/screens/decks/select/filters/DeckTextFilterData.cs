/*
 * Matches decks against a typed query. The constructor builds lookups from localized colour and
 * faction names, and SearchQuery splits its text into tokens folded in the same way, so that both
 * sides compare alike. Matches then wants each token found in the deck's name or its colours.
 */
using vantrel.cards;
using vantrel.collection;
using vantrel.decks.model;
using vantrel.navigation;
using vrk.core.decks;

namespace vantrel.decks.select.filters;

/// <summary>Shows the decks that have all words in their names or colours.</summary>
public sealed class DeckTextFilterData : DeckSelectFilterData, IChoice
{
    private readonly Dictionary<string, Colors> colors = [];

    /// <summary>The names of groups of colours, which mean just these.</summary>
    private readonly Dictionary<string, IReadOnlyList<Colors>> factions = [];

    private string searchQuery = "";
    private string[] searchTokens = [];

    public DeckTextFilterData()
    {
        foreach (var color in EnumUtil.Values<Colors>())
        {
            if (color != Colors.MultiRune)
            {
                colors[SearchWord.FoldLetters(EnumUtil.LocalizeValue(color))] = color;
            }
        }

        // Two names may fold to the same text; the later key then wins, and sorting keeps that
        // outcome the same on each run.
        foreach (var (name, group) in MultiFactionPairs.PairColorMappings.OrderBy(static pair => pair.Key))
        {
            factions[SearchWord.FoldLetters(EnumUtil.LocalizeValue(name))] = group;
        }
    }

    public string SearchQuery
    {
        get => searchQuery;
        set
        {
            if (searchQuery != value)
            {
                searchQuery = value;
                // The tokens are derived from the query, so they must be replaced along with it
                // and before the data is marked dirty.
                searchTokens = Array.ConvertAll(ArchetypeSearchData.SplitSearch(value), SearchWord.FoldLetters);
                markDirty();
            }
        }
    }

    public object? Chosen
    {
        get => searchQuery;
        // Anything but a string, null included, clears the search.
        set => SearchQuery = value as string ?? "";
    }

    public override bool FilteringActive => searchQuery.Length > 0;

    public override bool Matches(DeckComponent deck)
    {
        if (searchTokens.Length == 0)
        {
            return true;
        }

        var name = SearchWord.FoldLetters(deck.GetOne<NameLookup>().Name ?? "");
        var ofDeck = deck.GetOne<DeckColorsData>().AllColors;
        return Array.TrueForAll(searchTokens, token => name.Contains(token) || isColorOf(token, ofDeck));
    }

    public override void Reset() => SearchQuery = "";

    /// <summary>
    /// A colour's name fits any deck that contains it. A faction's name needs the same number of
    /// colours too: a group of two doesn't fit a deck of three that includes both.
    /// </summary>
    private bool isColorOf(string token, IReadOnlyList<Colors> ofDeck) =>
        (colors.TryGetValue(token, out var color) && ofDeck.Contains(color))
        || (factions.TryGetValue(token, out var group) && group.Count == ofDeck.Count && group.All(ofDeck.Contains));
}
