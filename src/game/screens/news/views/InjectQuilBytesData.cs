using System.Collections;
using vantrel.news.tiles;
using vantrel.prompts;
using vantrel.tournaments;
using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.news.views;

/// <summary>Has the home screen show the news as soon as they are known.</summary>
public sealed class InjectQuilBytesData : Component
{
    /// <summary>The list.</summary>
    [Authored]
    private VersionedViewOfDataCompositions instantiator = null!;

    [Authored("onHasData")]
    public SceneEvent<bool> OnHasData { get; } = new();

    private QuilBytesProvider provider = null!;

    /// <summary>Shows the present news. Of several products or tournaments chance decides which ones, each time anew.</summary>
    public void SetupAndInjectData()
    {
        var shown = new VersionedList<DataComposition>(provider.QuilBytesData.SelectMany(choose));

        if (shown.Count > 0)
        {
            instantiator.Model = shown;
        }

        OnHasData.Invoke(shown.Count > 0);
    }

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out provider);
        StartTask(show());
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

    private IEnumerator show()
    {
        while (!provider.Initialized)
        {
            yield return null;
        }

        if (isOutdated())
        {
            yield return new UpdateQuilBytesData().WithSpinnerWithoutMessage();
        }
        else
        {
            SetupAndInjectData();
        }
    }

    /// <summary>Whether it is too late to enter a tournament that the news are about.</summary>
    private bool isOutdated() => provider.QuilBytesData
        .Where(static tile => tile.TryGetOne<QuilByteTypeData>()?.QuilByteType == QuilByteTypeData.Event)
        .SelectMany(static tile => tile.TryGetOne<QuilByteTilePredicateData>()?.TileCompositions ?? [])
        .Any(static entry => entry.TryGetOne<IDComponent<TournamentID>>() is { } tournament && VantrelTournamentTimeUtil.EntryHasClosed(tournament.ID));
}

/// <summary>Tells whether there are news to open the prompt with, and what everybody has to hear.</summary>
public sealed class EventsForHasQuilBytesPromptData : Component
{
    /// <summary>Gets what everybody has to hear. It is there only with something of that kind.</summary>
    [Authored]
    private SubscriptionProvider alert = null!;

    [Authored("onHasData")]
    public SceneEvent<bool> OnHasData { get; } = new();

    protected override void OnStarted() => StartTask(tell());

    private IEnumerator tell()
    {
        var provider = Finder.FindOrThrow<QuilBytesProvider>();

        while (!provider.Initialized)
        {
            yield return null;
        }

        OnHasData.Invoke(provider.HasValidPromptData);

        if (provider.HaveUnseenAlert)
        {
            alert.Object.SetActive(true);
            alert.Data = provider.QuilBytesPromptData[0];
        }
    }
}
