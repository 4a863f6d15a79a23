using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.collection;

/// <summary>
/// Finds cards by words that stand on them, that say what they are, or that tell what the player has of them, such as "new". What stands
/// on cards comes from the <see cref="CardIndex"/>; a card that it hasn't read yet isn't found.
/// </summary>
public sealed class VantrelArchetypeSearch : IVersionedModel
{
    /// <summary>Short words with which many others begin.</summary>
    private static readonly string[] wholeWords = ["draw", "steal", "mage", "extra", "elf", "oni", "hero"];

    private readonly CardIndex index = Finder.FindOrThrow<CardIndex>();
    private readonly Collection collection = Collection.Find();
    private readonly LocalCollectionViewProvider? views = Finder.TryFind<LocalCollectionViewProvider>();
    private readonly HashSet<string> exactMatchTokens = [];
    private readonly Dictionary<string, Func<ArchetypeComponent, string, bool>> ownedWords = [];
    private readonly List<SearchWord> words = [];
    private IReadOnlyList<string>? prepared;
    private ulong localizedVersion;

    /// <summary>Rises when a search may find others than before.</summary>
    public ulong Version => index.WordsVersion + collection.Version + L.Version + Versions.Of(views);

    /// <summary>Learns the words of the player's language.</summary>
    public void UpdateLoc()
    {
        if (localizedVersion == L.Version)
        {
            return;
        }

        localizedVersion = L.Version;
        prepared = null;
        exactMatchTokens.Clear();
        exactMatchTokens.UnionWith(wholeWords.Select(static word => fold($"deckbuilder.exactmatchtokens.{word}")));
        ownedWords.Clear();
        ownedWords[fold("deckbuilder.filter.new")] = (card, view) => views.Exists() && views.IsNew(view, card);
        ownedWords[fold("deckbuilder.filter.missing")] = isMissing;
        ownedWords[fold("deckbuilder.filter.unowned")] = isMissing;
        ownedWords[fold("deckbuilder.filter.extra")] = (card, _) => collection.GetTotalCount(card.ArchetypeID) > SetCards.Playset;

        // Whoever looks for what is new doesn't want cards whose rules have a word that begins like that.
        exactMatchTokens.UnionWith(ownedWords.Keys);

        bool isMissing(ArchetypeComponent card, string view) => collection.GetTotalCount(card.ArchetypeID) < SetCards.Playset;
        static string fold(string key) => SearchWord.Fold(L.LT(key)).Trim();
    }

    /// <summary>Whether the card has all the words, or all that it lacks stand on one card that it speaks of.</summary>
    /// <param name="tokens">As <see cref="ArchetypeSearchData.SplitSearch"/> gives them. The same list for as long as they are the same.</param>
    /// <param name="card">The card.</param>
    /// <param name="collectionView">Whose marks say what is new.</param>
    /// <param name="isLinkedCard">Another card speaks of it, so that it doesn't matter how many the player has.</param>
    public bool Matches(IReadOnlyList<string> tokens, ArchetypeComponent card, string collectionView, bool isLinkedCard)
    {
        UpdateLoc();

        if (prepared != tokens)
        {
            prepared = tokens;
            words.Clear();
            words.AddRange(tokens.Select(token => new SearchWord(token, exactMatchTokens.Contains(SearchWord.Fold(token).Trim())))
                .Where(static word => word.Text.Length > 0));
        }

        if (index.WordsOf(card.ArchetypeID) is not { } known)
        {
            return words.Count == 0;
        }

        foreach (var word in words)
        {
            if (!has(card, known, word, collectionView, isLinkedCard))
            {
                return !isLinkedCard && known.Linked.Length > 0 && isLinkFound(card, known, collectionView);
            }
        }

        return true;
    }

    private bool has(ArchetypeComponent card, CardWords known, SearchWord word, string collectionView, bool isLinkedCard) =>
        known.Has(word, isLinkedCard)
        || (!isLinkedCard
            && ownedWords.TryGetValue(word.Text, out var isOwnedSo)
            && new CardTypeData(card) is { IsFreeMana: false }
            && isOwnedSo(card, collectionView));

    private bool isLinkFound(ArchetypeComponent card, CardWords known, string collectionView)
    {
        var missing = words.FindAll(word => !has(card, known, word, collectionView, isLinkedCard: false));
        return Array.Exists(known.Linked, link => index.WordsOf(link) is { } linked && missing.TrueForAll(word => linked.Has(word, isLinked: true)));
    }
}
