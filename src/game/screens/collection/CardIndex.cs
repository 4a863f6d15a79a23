using System.Collections;
using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.abilities;
using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>
/// All cards that players collect, in the order in which they see them, with the words by which they find them. There may be tens of
/// thousands, so they are read a little in each frame, by <see cref="ReadsCards"/> on the screens that lead to them or show them. A
/// service that stays: what was read once is there until definitions or texts change, and the <see cref="CardWordsFile"/> has it for the
/// next start.
/// </summary>
public sealed class CardIndex : Component
{
    /// <summary>While words are read, whoever searches is told of new ones this often, in seconds.</summary>
    private const double newsPause = 0.25;

    private Dictionary<ArchetypeID, int> places = [];
    private ArchetypeComponent[] cards = [];
    private CardWords?[] words = [];

    /// <summary>Of cards that players don't collect, but may have for a while.</summary>
    private readonly Dictionary<ArchetypeID, CardWords> others = [];

    private readonly CardWordsFile kept = new();

    private ulong sourceVersion;
    private IEnumerator? reading;
    private double deadline;
    private int readers;

    /// <summary>While definitions change these are the ones from before.</summary>
    public IReadOnlyList<ArchetypeComponent> Cards => cards;

    /// <summary>Whether all cards are there as they are now. They can't all be searched yet.</summary>
    public bool IsOrdered { get; private set; }

    /// <summary>Whether all cards are there as they are now, and can be found by all their words.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Rises when <see cref="Cards"/> has others, or in another order.</summary>
    public ulong Version { get; private set; } = 1;

    /// <summary>Rises when more cards can be found by their words, or by others.</summary>
    public ulong WordsVersion { get; private set; } = 1;

    private bool isLate => Time.Real > deadline;

    /// <summary>Goes on reading.</summary>
    /// <param name="seconds">How long.</param>
    /// <param name="isAside">
    /// Whether the player is busy with something else. Then only the main thread reads: where others help it has to wait for them, which takes
    /// longer than it should when the machine has more to do.
    /// </param>
    public void Read(double seconds, bool isAside = false)
    {
        (deadline, readers) = (Time.Real + seconds, isAside ? 1 : Environment.ProcessorCount);

        if (!tryFindVersion(out var version))
        {
            return;
        }

        if (version != sourceVersion)
        {
            sourceVersion = version;
            reading = readAll(wereRead: IsReady);
            IsOrdered = IsReady = false;
        }

        // What happens to be late in one frame is on time in the next.
        if (reading?.MoveNext() == false)
        {
            reading = null;
        }
    }

    /// <summary>Where the card stands among all; those that players don't collect come last.</summary>
    public int PlaceOf(ArchetypeID card) => places.GetValueOrDefault(card, int.MaxValue);

    /// <summary>Null as long as the card wasn't read.</summary>
    internal CardWords? WordsOf(ArchetypeID card)
    {
        if (places.TryGetValue(card, out var place))
        {
            return words[place];
        }

        if (!others.TryGetValue(card, out var found) && sourceVersion != 0 && Archetypes.Find().TryGetArchetype(card, out var archetype))
        {
            others[card] = found = CardWords.Of(archetype);
        }

        return found;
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

        version = 1 + archetypes.Version + L.Version + terms.Version + Versions.Of(abilities);
        return true;
    }

    private static bool isCollected(ArchetypeComponent card) =>
        card.GetAttribute(VantrelAttributes.CardType).Value is { } type && ArchetypeFamilyUtil.ValidCardTypes.Contains(type)
        && card.GetAttribute(VantrelAttributes.HiddenFromDeckBuilder).Value != true
        && ArchetypeUtil.IsCollectibleCard(card) && !ArchetypeUtil.IsHidden(card);

    /// <param name="wereRead">Whether they were all read before the last change.</param>
    private IEnumerator readAll(bool wereRead)
    {
        // Services bring what they derive from a change up to date in the frame in which it comes.
        yield return null;
        kept.Renew(wereRead);
        var known = kept.Read();

        while (!known.IsCompleted)
        {
            yield return null;
        }

        if (known.FinishedResult() is { } same)
        {
            var archetypes = Archetypes.Find().All;
            var found = Array.ConvertAll(same, card => archetypes[card.Card]);
            takeOver(found, placesOf(found), Array.ConvertAll(same, static CardWords? (card) => card.Words));
            IsReady = true;
            yield break;
        }

        foreach (var pause in readCards())
        {
            yield return pause;
        }
    }

    private IEnumerable<object?> readCards()
    {
        // They say which cards fetch power, and so come first.
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();

        while (!families.AreFound(atOnce: readers > 1))
        {
            yield return null;
        }

        var all = Finder.FindOrThrow<Archetypes>().All.Values.ToArray();
        var read = new CardOrder[all.Length];
        var seekers = SortUtil.SeekPowerArchetypes;

        foreach (var pause in share(all.Length, i => read[i] = isCollected(all[i]) ? CardOrder.Of(all[i], seekers) : default))
        {
            yield return pause;
        }

        var language = TextLocalization.CurrentCultureInfo;
        Order? order = null;
        var sorting = Task.Run(() => order = Order.Of(Array.FindAll(read, static card => card.Card is not null), language));

        while (!sorting.IsCompleted)
        {
            yield return null;
        }

        if (order is null)
        {
            Log.Error($"The cards can't be sorted: {sorting.Exception?.InnerException}");
            yield break;
        }

        takeOver(order.Cards, order.Places, new CardWords?[order.Cards.Length]);

        // Showing the first of them takes a frame of its own.
        yield return null;
        var nextNews = Time.Real + newsPause;

        foreach (var pause in share(order.ToRead.Length, i => words[order.ToRead[i]] = CardWords.Of(cards[order.ToRead[i]])))
        {
            yield return pause;

            if (Time.Real > nextNews)
            {
                nextNews = Time.Real + newsPause;
                WordsVersion++;
            }
        }

        foreach (var print in order.Prints)
        {
            words[print] = words[print - 1];
        }

        IsReady = true;
        WordsVersion++;
        kept.Write(cards, words);
    }

    private static Dictionary<ArchetypeID, int> placesOf(ArchetypeComponent[] cards)
    {
        var places = new Dictionary<ArchetypeID, int>(cards.Length);

        for (var i = 0; i < cards.Length; i++)
        {
            places.Add(cards[i].ArchetypeID, i);
        }

        return places;
    }

    private void takeOver(ArchetypeComponent[] newCards, Dictionary<ArchetypeID, int> newPlaces, CardWords?[] newWords)
    {
        (cards, places, words) = (newCards, newPlaces, newWords);
        others.Clear();
        IsOrdered = true;
        Version++;
        WordsVersion++;
    }

    /// <summary>Has several processors read cards while the main thread waits, so that nothing changes under their hands.</summary>
    /// <returns>A pause whenever the frame has to go on.</returns>
    private IEnumerable<object?> share(int count, Action<int> read)
    {
        var next = -1;

        while (next < count - 1)
        {
            if (readers == 1)
            {
                readSome();
            }
            else
            {
                Parallel.For(0, readers, _ => readSome());
            }

            if (isLate)
            {
                yield return null;
            }
        }

        void readSome()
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
        }
    }

    /// <param name="Cards">All, sorted.</param>
    /// <param name="Places">Where each of them is.</param>
    /// <param name="ToRead">The places of those whose words have to be read.</param>
    /// <param name="Prints">The places of premium prints, on which the same is written as on the card before them.</param>
    private sealed record Order(ArchetypeComponent[] Cards, Dictionary<ArchetypeID, int> Places, int[] ToRead, int[] Prints)
    {
        public static Order Of(CardOrder[] cards, CultureInfo language)
        {
            CardOrder.Sort(cards, language);
            var (toRead, prints) = (new List<int>(cards.Length), new List<int>());

            for (var i = 0; i < cards.Length; i++)
            {
                (i > 0 && cards[i].IsPrintOf(cards[i - 1]) ? prints : toRead).Add(i);
            }

            var sorted = Array.ConvertAll(cards, static card => card.Card);
            return new Order(sorted, placesOf(sorted), [.. toRead], [.. prints]);
        }
    }
}
