using vantrel.collection;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards that are found by all the words which the player has written.</summary>
/// <param name="collectionViewModel">Whose marks say which cards are new.</param>
public sealed class TextSearchFilterData(ICollectionViewModel collectionViewModel) : DeckEditFilterData
{
    private readonly VantrelArchetypeSearch searchData = new();
    private string? searchQuery;
    private string[] searchTokens = [];

    public string? SearchQuery
    {
        get => searchQuery;
        set
        {
            if (searchQuery != value)
            {
                searchQuery = value;
                searchTokens = ArchetypeSearchData.SplitSearch(value ?? "");
                markDirty();
            }
        }
    }

    public override bool FilteringActive => !string.IsNullOrEmpty(searchQuery);

    public override object? Chosen
    {
        get => SearchQuery;
        set => SearchQuery = value as string;
    }

    /// <summary>What is found may change while the player only looks on.</summary>
    public override ulong Version => base.Version + Versions.Of(searchTokens.Length > 0 ? searchData : null);

    public override bool Matches(ArchetypeComponent card) =>
        searchTokens.Length == 0 || searchData.Matches(searchTokens, card, collectionViewModel.CollectionViewName, isLinkedCard: false);

    /// <summary>Fields are emptied even if they only hold what was never searched.</summary>
    public override void Reset()
    {
        SearchQuery = "";
        markDirty();
    }
}
