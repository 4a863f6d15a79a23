using vantrel.news.tiles;
using vantrel.tournaments;
using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.news.views;

/// <summary>Has the home screen show the news as soon as they are known, and whenever there are others.</summary>
public sealed class InjectQuilBytesData : VersionedView<QuilBytesProvider>
{
    /// <summary>The list.</summary>
    [Authored]
    private VersionedViewOfDataCompositions instantiator = null!;

    [Authored("onHasData")]
    public SceneEvent<bool> OnHasData { get; } = new();

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = Finder.FindOrThrow<QuilBytesProvider>();

        if (Model.Initialized && isOutdated())
        {
            Model.Request();
        }
    }

    /// <summary>Of several products or tournaments chance decides which ones are shown, each time anew.</summary>
    protected override void dirtyUpdate()
    {
        var shown = new VersionedList<DataComposition>(Model!.QuilBytesData.SelectMany(choose));

        if (shown.Count > 0)
        {
            instantiator.Model = shown;
        }

        OnHasData.Invoke(shown.Count > 0);
    }

    private static IEnumerable<DataComposition> choose(DataComposition tile)
    {
        if (tile.TryGetOne<QuilByteTilePredicateData>() is not { } entries)
        {
            return [tile];
        }

        var all = entries.TileCompositions.ToArray();
        Random.Shared.Shuffle(all);
        return all.Take(entries.DisplayAmount);
    }

    /// <summary>Whether it is too late to enter a tournament that the news are about.</summary>
    private bool isOutdated() => Model!.QuilBytesData
        .Where(static tile => tile.TryGetOne<QuilByteTypeData>()?.QuilByteType == QuilByteTypeData.Event)
        .SelectMany(static tile => tile.TryGetOne<QuilByteTilePredicateData>()?.TileCompositions ?? [])
        .Any(static entry => entry.TryGetOne<IDComponent<TournamentID>>() is { } tournament && VantrelTournamentTimeUtil.EntryHasClosed(tournament.ID));
}

/// <summary>Tells whether there are news to open the prompt with, and what everybody has to hear.</summary>
public sealed class EventsForHasQuilBytesPromptData : VersionedView<QuilBytesProvider>
{
    /// <summary>Gets what everybody has to hear. It is there only with something of that kind.</summary>
    [Authored]
    private SubscriptionProvider alert = null!;

    [Authored("onHasData")]
    public SceneEvent<bool> OnHasData { get; } = new();

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = Finder.FindOrThrow<QuilBytesProvider>();
    }

    protected override void dirtyUpdate()
    {
        OnHasData.Invoke(Model!.HasValidPromptData);
        alert.SetActive(Model.HaveUnseenAlert);

        if (Model.HaveUnseenAlert)
        {
            alert.Data = Model.QuilBytesPromptData[0];
        }
    }
}
