/*
 * Runs the card search against the shipped cards, without typing into the screen. A query is split
 * into words by ArchetypeSearchData.SplitSearch and handed to VantrelArchetypeSearch.Matches
 * together with a card from CardIndex, which has to be ready before its cards are read. The tests
 * cover names, rules and numbers, Chinese text, and the word for new cards, whose result changes
 * with the marks in LocalCollectionViewProvider.
 */
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.decks.edit;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.tests.collection;

/// <summary>Finding cards of the shipped ones by words.</summary>
public sealed class SearchTests : IDisposable
{
    private readonly SignedInGame game = new(scene: "Collection");
    private readonly CardIndex index;

    public SearchTests()
    {
        index = game.Find<CardIndex>();
        game.WaitForThreads(() => index.IsReady);
    }

    public void Dispose() => game.Dispose();

    /// <summary>The numbers are those of a unit with 3 strength and 2 health. Some short words are no beginnings of longer ones.</summary>
    [Fact]
    public void Words_AreFoundOnCards()
    {
        // Accents, case and line breaks make no difference, and a query of nothing but spaces
        // matches. All words have to fit: "charge fire 3/2" finds the hound, while "3/3" doesn't,
        // as its health is 2.
        var search = new VantrelArchetypeSearch();
        (string Card, string Query, bool IsFound)[] cases =
        [
            ("Storm Heron", "stôrm\nHER", true),
            ("Storm Heron", "torm", false),
            ("Storm Heron", "flying primal unit", true),
            ("Storm Heron", "lyin", true),
            ("Storm Heron", "   ", true),
            ("Kiln Hound", "charge fire 3/2", true),
            ("Kiln Hound", "3/3", false),
            ("Kiln Hound", "+3", false),
            ("Forge-Bright Blade", "+2 weapon", true),
            ("Better as a Frog", "1/1", true),
            ("Kiln Hound", "unowned", false),
        ];

        // Each row is copied with the answer of the search in place of the expected one, so a
        // failure shows the card and the query along with it.
        Assert.Equal(cases, cases.Select(row => row with
        {
            IsFound = search.Matches(ArchetypeSearchData.SplitSearch(row.Query), find(row.Card), AccountCollectionViewModel.Name, isLinkedCard: false),
        }));
    }

    /// <summary>Texts set numbers apart, and input methods can write wide ones.</summary>
    [Fact]
    public void ChineseRules_AreFoundAsTheyAreTyped()
    {
        // This is a second game beside the one of the class, so the cards have to come from its
        // own index and not from the field.
        using var chinese = new SignedInGame(scene: "Collection", language: "zh-CN");
        var cards = chinese.Find<CardIndex>();
        chinese.WaitForThreads(() => cards.IsReady);
        var search = new VantrelArchetypeSearch();
        // Name and query are tested on the same card, so another card with similar rules can't
        // satisfy the check. The wide digit has to match a plain 2, and the wide space has to part
        // two words.
        Assert.All(["造成 2 点伤害", "造成2点伤害", "造成２点", "火焰\u3000伤害"], query => Assert.Contains(cards.Cards, card =>
            card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText == "喷吐火焰"
            && search.Matches(ArchetypeSearchData.SplitSearch(query), card, AccountCollectionViewModel.Name, isLinkedCard: false)));
    }

    /// <summary>Whoever begins has seen all of it.</summary>
    [Fact]
    public void CardThatCame_IsNew_UntilItWasSeen()
    {
        var (search, views, words) = (new VantrelArchetypeSearch(), game.Find<LocalCollectionViewProvider>(), ArchetypeSearchData.SplitSearch("New"));
        // A card with no copies is needed, so that the message below brings the first one.
        var card = index.Cards.First(static card => Collection.Find().GetTotalCount(card.ArchetypeID) == 0);
        Assert.DoesNotContain(index.Cards, isNew);

        SessionProvider.Find().DispatchOfflineMessage(new ItemsAddedToCollection { Items = [new Item { ArchetypeID = card.ArchetypeID }] });
        Assert.Equal([card], index.Cards.Where(isNew));
        // Stored while the card is still unseen. Loading this after the card was marked has to
        // make it new again, which shows that loading replaces the marks and doesn't add to them.
        var stored = views.SerializeCloudData();
        views.MarkArchetypeAsSeen(AccountCollectionViewModel.Name, card.ArchetypeID);
        Assert.DoesNotContain(index.Cards, isNew);
        views.DeserializeCloudData(stored);
        Assert.Equal([card], index.Cards.Where(isNew));

        bool isNew(ArchetypeComponent card) => search.Matches(words, card, AccountCollectionViewModel.Name, isLinkedCard: false);
    }

    /// <summary>
    /// Compares the whole displayed name, case included, and throws if no card has it.
    /// </summary>
    private ArchetypeComponent find(string name) => index.Cards.First(card => card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText == name);
}
