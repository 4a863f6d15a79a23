using System.Collections;
using vantrel.attributes;
using vantrel.cards;
using vantrel.data;
using vantrel.enums;
using vantrel.util;
using vrk.core;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.layout.itemlist;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.collection;

/// <summary>
/// The screen on which the player leafs through all cards and searches them. It works on the definitions alone, a little in each
/// frame: there may be tens of thousands.
/// </summary>
public sealed class CardBrowser : Component
{
    /// <summary>How long it may work in each frame, in seconds: while there is nothing to see yet, and afterwards.</summary>
    private const double loadTime = 0.012;
    private const double workTime = 0.006;

    /// <summary>While not all words are known, what was found so far is shown this often, in seconds.</summary>
    private const double searchPause = 0.25;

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

    /// <summary>Shows a single card, large.</summary>
    [Authored]
    private SceneObject enlarged = null!;

    [Authored]
    private CardCell enlargedCard = null!;

    private readonly List<ArchetypeComponent> found = [];
    private ArchetypeComponent[] cards = [];

    /// <summary>The words of each card, as far as they are known.</summary>
    private string[] words = [];

    private int knownWords;
    private ulong loadedVersion;
    private StepTask? work;
    private double frameStart;

    /// <summary>Whether all cards are there and can be found by all their words.</summary>
    public bool IsReady => cards.Length > 0 && knownWords == cards.Length;

    /// <summary>How many cards are shown.</summary>
    public int Count => found.Count;

    private bool isLate => Time.Real - frameStart > (cards.Length == 0 ? loadTime : workTime);

    public void Search(string text)
    {
        clearButton.SetActive(text.Length > 0);
        showFound();
        grid.ScrollToTop();
    }

    public void ClearSearch() => search.Text = "";

    public void Enlarge(object card)
    {
        enlargedCard.Data = card;
        enlarged.SetActive(true);
    }

    protected override void OnFrame()
    {
        frameStart = Time.Real;

        if (Engine.Current.Input["Cancel"].WentDown)
        {
            leave();
        }

        if (tryFindVersion(out var version) && version != loadedVersion)
        {
            loadedVersion = version;
            work?.Stop();
            work = StartTask(load());
        }
    }

    private void leave()
    {
        if (enlarged.ActiveSelf)
        {
            enlarged.SetActive(false);
        }
        else
        {
            ClearSearch();
        }
    }

    /// <summary>False until all is there that stands on cards.</summary>
    private static bool tryFindVersion(out ulong version)
    {
        version = 0;

        if (!Finder.TryFind(out Archetypes? archetypes) || !archetypes.Initialized
            || !Finder.TryFind(out VantrelGameTermsProvider? terms) || !terms.Initialized
            || (Finder.TryFind(out AbilitiesProvider? abilities) && !abilities.Initialized))
        {
            return false;
        }

        version = 1 + archetypes.Version + L.Version + terms.Version + (abilities.Exists() ? abilities.Version : 0);
        return true;
    }

    /// <summary>Cards that players collect, each once: their premium versions look the same.</summary>
    private static bool isShown(ArchetypeComponent card) =>
        card.GetAttribute(VantrelAttributes.CardType).Value is { } type && ArchetypeFamilyUtil.ValidCardTypes.Contains(type)
        && card.GetAttribute(VantrelAttributes.IsPremium).Value != true
        && card.GetAttribute(VantrelAttributes.HiddenFromDeckBuilder).Value != true
        && ArchetypeUtil.IsCollectibleCard(card) && !ArchetypeUtil.IsHidden(card);

    private IEnumerator load()
    {
        SceneLocalizationCache.ClearCache();
        var all = Finder.FindOrThrow<Archetypes>().All.Values.ToArray();
        var sorted = new CardOrder[all.Length];
        var count = 0;
        var seekers = SortUtil.SeekPowerArchetypes;

        foreach (var archetype in all)
        {
            if (isShown(archetype))
            {
                sorted[count++] = CardOrder.Of(archetype, seekers);
            }

            if (isLate)
            {
                yield return null;
            }
        }

        var language = TextLocalization.CurrentCultureInfo;
        yield return Task.Run(() => CardOrder.Sort(sorted.AsSpan(0, count), language));

        cards = new ArchetypeComponent[count];

        for (var i = 0; i < count; i++)
        {
            cards[i] = sorted[i].Card;
        }

        words = new string[cards.Length];
        knownWords = 0;
        showFound();
        var nextSearch = Time.Real + searchPause;

        while (knownWords < cards.Length)
        {
            words[knownWords] = CardWords.Of(new PrintedCard(cards[knownWords]));
            knownWords++;

            if (isLate)
            {
                yield return null;

                if (search.Text.Length > 0 && Time.Real > nextSearch)
                {
                    nextSearch = Time.Real + searchPause;
                    showFound();
                }
            }
        }

        showFound();
    }

    private void showFound()
    {
        var wanted = CardWords.Of(search.Text);
        found.Clear();

        for (var i = 0; i < (wanted.Length == 0 ? cards.Length : knownWords); i++)
        {
            if (wanted.Length == 0 || CardWords.Match(words[i], wanted))
            {
                found.Add(cards[i]);
            }
        }

        list.SetData(found);
        countText.Value = L.LT("collection.count", found.Count);
        nothing.SetActive(found.Count == 0 && IsReady);
        loading.SetActive(cards.Length == 0);
    }
}
