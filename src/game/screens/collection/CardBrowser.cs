using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.panels;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.collection;

/// <summary>
/// The screen on which the player leafs through all cards and searches them. It works on the definitions alone, a little in each
/// frame: there may be tens of thousands.
/// </summary>
public sealed class CardBrowser : Component
{
    /// <summary>How long it may work in each frame, in seconds. The rest of a frame has room beside it.</summary>
    private const double workTime = 0.02;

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

    private ulong loadedVersion;
    private StepTask? work;
    private double frameStart;

    /// <summary>Whether all cards are there as they are now, and can be found by all their words.</summary>
    public bool IsReady => !working.ActiveSelf;

    /// <summary>How many cards are shown.</summary>
    public int Count => found.Count;

    private bool isLate => Time.Real - frameStart > workTime;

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

    protected override void OnFrame()
    {
        frameStart = Time.Real;

        if (tryFindVersion(out var version) && version != loadedVersion)
        {
            loadedVersion = version;
            working.SetActive(true);
            work?.Stop();
            work = StartTask(load());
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
        // Services bring what they derive from a change up to date in the frame in which it comes.
        yield return null;
        var archetypes = Finder.FindOrThrow<Archetypes>();

        // The session may have ended meanwhile.
        if (!archetypes.Initialized)
        {
            yield break;
        }

        var all = archetypes.All.Values.ToArray();
        var read = new CardOrder[all.Length];
        var seekers = SortUtil.SeekPowerArchetypes;

        foreach (var pause in share(all.Length, i => read[i] = isShown(all[i]) ? CardOrder.Of(all[i], seekers) : default))
        {
            yield return pause;
        }

        var sorted = Array.FindAll(read, static card => card.Card is not null);

        foreach (var _ in CardOrder.Sort(sorted, TextLocalization.CurrentCultureInfo))
        {
            if (isLate)
            {
                yield return null;
            }
        }

        // Showing the first of them takes a frame of its own.
        yield return null;
        cards = Array.ConvertAll(sorted, static card => new CardEntry(card.Card));
        loading.SetActive(false);
        showFound();
        var nextSearch = Time.Real + searchPause;

        foreach (var pause in share(cards.Length, i => cards[i].Words = CardWords.Of(cards[i].Card)))
        {
            yield return pause;

            if (search.Text.Length > 0 && Time.Real > nextSearch)
            {
                nextSearch = Time.Real + searchPause;
                showFound();
            }
        }

        working.SetActive(false);

        if (search.Text.Length > 0)
        {
            showFound();
        }
    }

    /// <summary>Has all processors read cards while the main thread waits, so that nothing changes under their hands.</summary>
    /// <returns>A pause whenever the frame has to go on.</returns>
    private IEnumerable<object?> share(int count, Action<int> read)
    {
        var next = -1;

        while (next < count - 1)
        {
            Parallel.For(0, Environment.ProcessorCount, _ =>
            {
                do
                {
                    var card = Interlocked.Increment(ref next);

                    if (card >= count)
                    {
                        return;
                    }

                    read(card);
                }
                while (!isLate);
            });

            if (isLate)
            {
                yield return null;
            }
        }
    }

    private void showFound()
    {
        var wanted = CardWords.Of(search.Text);
        found.Clear();

        foreach (var card in cards)
        {
            if (wanted.Length == 0 || (card.Words is { } words && CardWords.Match(words, wanted)))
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
