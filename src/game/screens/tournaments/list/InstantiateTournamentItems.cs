using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using vantrel.tournaments.data;
using vantrel.tournaments.older;
using vantrel.ui.lists;
using vrk.core.binding.instantiation;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.list;

/// <summary>
/// The tournaments, a page at a time, what matters most to the player first. The first one of a page is large. Only those in sight have data:
/// it is made anew whenever something about tournaments has changed.
/// </summary>
public sealed class InstantiateTournamentItems : InstantiatePaginatedItemDisplay
{
    /// <summary>The one that the player was about to enter. Whoever thinks better of it comes back to its page.</summary>
    private static readonly PerGame<StrongBox<TournamentID?>> considered = new(static () => new());

    /// <summary>How long the server may take to tell of earlier runs, in seconds.</summary>
    private const float patience = 5;

    /// <summary>In the order in which they show, which stays for as long as the player looks at them.</summary>
    private readonly List<(TournamentID ID, string Name)> tournaments = [];

    private readonly Dictionary<TournamentID, AsyncTournamentLoadNumberOfPlayerRuns> numbersOfRuns = [];

    /// <summary>Their rounds follow the clock.</summary>
    private readonly List<TournamentMultiRoundData> multiRoundDatas = [];

    /// <summary>What the others on a page are made of.</summary>
    [Authored]
    private SceneObject otherPrefab = null!;

    /// <summary>Where they lie, one below the other.</summary>
    [Authored]
    private Transform others = null!;

    /// <summary>The arrows between pages, for as long as there are several.</summary>
    [Authored]
    private SceneObject pager = null!;

    [Authored]
    private Text pageNumber = null!;

    /// <summary>Shows while there is nothing.</summary>
    [Authored]
    private SceneObject empty = null!;

    private TournamentsV2Provider provider = null!;
    private SessionProvider session = null!;
    private ulong cachedVersion;
    private ulong shownVersion;
    private bool isBuilt;

    private bool isReady => provider.Initialized && session.Initialized;

    private ulong dataVersion
    {
        get
        {
            var version = VantrelTournamentUtil.ProvidersVersion;

            for (var i = 0; i < multiRoundDatas.Count; i++)
            {
                version += multiRoundDatas[i].Version;
            }

            return version;
        }
    }

    /// <param name="id">The tournament that the player is about to enter; null if they go on with one.</param>
    public static void Consider(TournamentID? id) => considered.Value.Value = id;

    protected override IEnumerator start()
    {
        provider = TournamentsV2Provider.Find();
        session = SessionProvider.Find();

        while (!isReady)
        {
            yield return null;
        }

        // Their runs don't tell how often the player has entered. It is asked once.
        foreach (var id in VantrelTournamentUtil.ActiveTournaments.Where(VantrelTournamentUtil.IsLegacyTournament))
        {
            numbersOfRuns[id] = new AsyncTournamentLoadNumberOfPlayerRuns(id);
            numbersOfRuns[id].Request();
        }

        yield return new While(() => numbersOfRuns.Values.Any(static one => !one.Initialized)).InterruptAfter(patience);
        yield return base.start();
        isBuilt = true;
        cachedVersion = dataVersion;
    }

    protected override void OnFrame()
    {
        if (isBuilt && isReady && dataVersion != cachedVersion)
        {
            itemCount = setupItemList();
            CurrentPage = Math.Clamp(CurrentPage, 0, Math.Max(0, (itemCount - 1) / countPerPage));
            createItems();
            cachedVersion = dataVersion;
        }

        if (isBuilt && Version != shownVersion)
        {
            shownVersion = Version;
            empty.SetActive(itemCount == 0);
            pager.SetActive(itemCount > countPerPage);
            pageNumber.Value = L.LT("tournaments.page", (CurrentPage + 1).ToString(CultureInfo.CurrentCulture), (itemCount + countPerPage - 1) / countPerPage);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var asked in numbersOfRuns.Values)
        {
            asked.Interrupted();
        }
    }

    protected override int setupItemList()
    {
        multiRoundDatas.Clear();
        var left = VantrelTournamentUtil.ActiveTournaments
            .Where(static id => VantrelTournamentUtil.CanShowTournament(id) && VantrelTournamentUtil.FindDefinition(id) is { RoundData.Length: > 0 })
            .Order(Comparer<TournamentID>.Create(VantrelTournamentUtil.TournamentSort))
            .Select(static id => (ID: id, Name: VantrelTournamentUtil.GetInternalTournamentName(id)))
            .ToList();
        var shown = new List<(TournamentID ID, string Name)>();

        // Nobody presses what has just taken another one's place. One that is held again takes its own.
        foreach (var former in tournaments)
        {
            var now = left.Contains(former) ? former : left.Find(one => one.Name == former.Name && !tournaments.Contains(one));

            if (left.Remove(now))
            {
                shown.Add(now);
            }
        }

        tournaments.Clear();
        tournaments.AddRange(shown.Concat(left));

        if (!isBuilt && considered.Value.Value is { } last && !VantrelTournamentUtil.GetCurrentProgressData(last).IsParticipating)
        {
            itemCount = tournaments.Count;
            CurrentPage = Math.Max(0, tournaments.FindIndex(one => one.ID.Equals(last))) / countPerPage;
        }

        return tournaments.Count;
    }

    protected override SceneObject createInstance(int index)
    {
        if (index % countPerPage == 0)
        {
            multiRoundDatas.Clear();
        }

        var id = tournaments[index].ID;
        var runs = numbersOfRuns.GetValueOrDefault(id) is { Initialized: true } told ? told.Runs : null as int?;
        var data = TournamentCommands.CreateTournamentPreviewDataComposition(id, runs)!;
        var item = index % countPerPage == 0
            ? InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: true)
            : InstantiateUtil.Instantiate(otherPrefab, others, zeroTransform: true);
        item.GetComponentOrThrow<SubscriptionProvider>().Data = data;
        item.SetActive(true);

        if (index % countPerPage == 0)
        {
            beginAt(item);
        }

        if (data.GetOne<TournamentMultiRoundData>() is { TotalRounds: > 1 } rounds)
        {
            multiRoundDatas.Add(rounds);
        }

        return item;
    }
}
