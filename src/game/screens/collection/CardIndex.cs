using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.abilities;
using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>
/// All cards that players collect, in the order in which they see them, with the words by which they find them. There may be tens of
/// thousands, so they are read a little in each frame, by <see cref="ReadsCards"/> on the screens that lead to them or show them. A
/// service that stays: what was read once is there until definitions or texts change.
/// </summary>
public sealed class CardIndex : Component
{
    /// <summary>While words are read, whoever searches is told of new ones this often, in seconds.</summary>
    private const double newsPause = 0.25;

    private readonly Dictionary<ArchetypeID, int> places = [];
    private ArchetypeComponent[] cards = [];
    private CardWords?[] words = [];

    /// <summary>Of cards that players don't collect, but may have for a while.</summary>
    private readonly Dictionary<ArchetypeID, CardWords> others = [];

    private ulong sourceVersion;
    private IEnumerator? reading;
    private double deadline;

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

    /// <summary>Goes on reading, for that many seconds.</summary>
    public void Read(double seconds)
    {
        deadline = Time.Real + seconds;

        if (!tryFindVersion(out var version))
        {
            return;
        }

        if (version != sourceVersion)
        {
            sourceVersion = version;
            IsOrdered = IsReady = false;
            reading = readAll();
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
    internal CardWords? WordsOf(ArchetypeComponent card)
    {
        if (places.TryGetValue(card.ArchetypeID, out var place))
        {
            return words[place];
        }

        if (!others.TryGetValue(card.ArchetypeID, out var found) && sourceVersion != 0)
        {
            others[card.ArchetypeID] = found = CardWords.Of(card);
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

        version = 1 + archetypes.Version + L.Version + terms.Version + (abilities.Exists() ? abilities.Version : 0);
        return true;
    }

    private static bool isCollected(ArchetypeComponent card) =>
        card.GetAttribute(VantrelAttributes.CardType).Value is { } type && ArchetypeFamilyUtil.ValidCardTypes.Contains(type)
        && card.GetAttribute(VantrelAttributes.HiddenFromDeckBuilder).Value != true
        && ArchetypeUtil.IsCollectibleCard(card) && !ArchetypeUtil.IsHidden(card);

    private IEnumerator readAll()
    {
        // Services bring what they derive from a change up to date in the frame in which it comes.
        yield return null;
        var all = Finder.FindOrThrow<Archetypes>().All.Values.ToArray();
        var read = new CardOrder[all.Length];
        var seekers = SortUtil.SeekPowerArchetypes;

        foreach (var pause in share(all.Length, i => read[i] = isCollected(all[i]) ? CardOrder.Of(all[i], seekers) : default))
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

        takeOver(Array.ConvertAll(sorted, static card => card.Card));

        // Showing the first of them takes a frame of its own.
        yield return null;
        var toRead = findTwins(out var twins);
        var nextNews = Time.Real + newsPause;

        foreach (var pause in share(toRead.Length, i => words[toRead[i]] = CardWords.Of(cards[toRead[i]])))
        {
            yield return pause;

            if (Time.Real > nextNews)
            {
                nextNews = Time.Real + newsPause;
                WordsVersion++;
            }
        }

        foreach (var (card, twin) in twins)
        {
            words[card] = words[twin];
        }

        IsReady = true;
        WordsVersion++;
    }

    private void takeOver(ArchetypeComponent[] found)
    {
        places.Clear();
        places.EnsureCapacity(found.Length);
        others.Clear();

        for (var i = 0; i < found.Length; i++)
        {
            places.Add(found[i].ArchetypeID, i);
        }

        (cards, words) = (found, new CardWords?[found.Length]);
        IsOrdered = true;
        Version++;
        WordsVersion++;
    }

    /// <summary>On a premium card stands what stands on the regular one, so that only one of them has to be read.</summary>
    /// <returns>The places of those that have to be.</returns>
    private int[] findTwins(out List<(int Card, int Twin)> twins)
    {
        var families = Finder.TryFind<ArchetypeFamilyUtil>();
        var toRead = new List<int>(cards.Length);
        twins = [];

        for (var i = 0; i < cards.Length; i++)
        {
            if (families.Exists() && cards[i].GetAttribute(VantrelAttributes.IsPremium).Value == true
                && families.GetDoppelgangerID(cards[i]) is { } regular && places.TryGetValue(regular, out var twin))
            {
                twins.Add((i, twin));
            }
            else
            {
                toRead.Add(i);
            }
        }

        return [.. toRead];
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
}
