using vantrel.cards.archetypes;
using vantrel.cards.panels;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.collection;

/// <summary>The screen on which the player leafs through all cards and searches them.</summary>
public sealed class CardBrowser : Component
{
    [Authored]
    private ItemList list = null!;

    [Authored]
    private ScrollGrid grid = null!;

    [Authored]
    private InputField search = null!;

    [Authored]
    private SceneObject clearButton = null!;

    [Authored]
    private Text countText = null!;

    /// <summary>Shows when no card is found.</summary>
    [Authored]
    private SceneObject nothing = null!;

    /// <summary>Shows while there are no cards yet.</summary>
    [Authored]
    private SceneObject loading = null!;

    /// <summary>Active as long as there are cards that cannot be searched yet.</summary>
    [Authored]
    private SceneObject working = null!;

    /// <summary>Shows a single card, large.</summary>
    [Authored]
    private SceneObject enlarged = null!;

    [Authored]
    private CardCell enlargedCard = null!;

    /// <summary>Beside that card.</summary>
    [Authored]
    private HangerManager explanations = null!;

    private readonly List<CardEntry> found = [];
    private CardEntry[] cards = [];

    private CardIndex index = null!;
    private ulong shownVersion;
    private ulong foundVersion;

    /// <summary>Whether all cards are there as they are now, and can be found by all their words.</summary>
    public bool IsReady => !working.ActiveSelf;

    /// <summary>How many cards are shown.</summary>
    public int Count => found.Count;

    public void Search(string text)
    {
        clearButton.SetActive(text.Length > 0);
        showFound();
        grid.ScrollToTop();
    }

    /// <summary>The player goes on with another search.</summary>
    public void ClearSearch()
    {
        search.Text = "";
        search.Edit();
    }

    /// <summary>From the search the player goes on to the first card found; without one, the search goes on.</summary>
    public void EndSearch()
    {
        if (found.Count > 0)
        {
            grid.GoToFirst();
        }
        else
        {
            search.Edit();
        }
    }

    public void Enlarge(object card)
    {
        enlargedCard.Data = card;
        enlarged.SetActive(true);
        explanations.Reset((card as CardEntry)?.Card);
    }

    protected override void OnCreated() => index = Finder.FindOrThrow<CardIndex>();

    protected override void OnFrame()
    {
        working.SetActive(!index.IsReady);

        if (shownVersion != index.Version)
        {
            shownVersion = index.Version;
            cards = [.. index.Cards.Where(static card => card.GetAttribute(VantrelAttributes.IsPremium).Value != true).Select(static card => new CardEntry(card))];
            loading.SetActive(!index.IsOrdered);
            showFound();
        }

        if (foundVersion != index.WordsVersion)
        {
            foundVersion = index.WordsVersion;

            if (search.Text.Length > 0)
            {
                showFound();
            }
        }
    }

    private void showFound()
    {
        var wanted = Array.ConvertAll(search.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries), static word => new SearchWord(word, isWhole: false));
        found.Clear();

        foreach (var card in cards)
        {
            if (wanted.Length == 0 || (index.WordsOf(card.Card) is { } words && Array.TrueForAll(wanted, word => words.Has(word, isLinked: false))))
            {
                found.Add(card);
            }
        }

        list.SetData(found);
        countText.Value = L.LT("collection.count", found.Count);
        nothing.SetActive(found.Count == 0 && IsReady);

        // Keys pass over the empty list to what stands in its place.
        grid.Interactable = !nothing.ActiveSelf;
    }
}
