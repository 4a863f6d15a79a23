using vantrel.data;
using vantrel.tournaments.data;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.tournaments.bracket;

/// <summary>Shows a live round in columns, one for each of its parts. If there are more parts than columns the player pages through them.</summary>
public abstract class TournamentRoundsView<TData, TColumn> : VersionedSubscriber<TData>, IPaginatedDisplay
    where TData : TournamentSynchronousRoundsData
    where TColumn : TournamentRoundColumn
{
    [Authored]
    protected TColumn[] roundColumns = [];

    /// <summary>Shows before anybody plays.</summary>
    [Authored]
    private SceneObject? noMatchesLabel;

    /// <summary>The arrows to other parts, if there are more than columns.</summary>
    [Authored]
    private SceneObject? pager;

    /// <summary>How many matches the first column has room for. With more of them the whole grows.</summary>
    [Authored]
    private int baseLayoutRound1Matches = 4;

    /// <summary>Whether only the player's own matches show.</summary>
    [Authored]
    protected bool isPreviewDisplay;

    private LayoutItem? layoutElement;
    private float baseLayoutHeight;
    private int numShownColumns;
    private int firstRound;
    private int endingRound;

    /// <summary>Where the view was led last, and which parts there were.</summary>
    private (TournamentRoundID? Round, TournamentShardID? Shard, int Part, (int First, int Ending) Parts) shown;

    /// <summary>Of the first part in sight.</summary>
    protected int windowStart { get; private set; }

    protected ScrollArea? scrollRect { get; private set; }

    public bool CanDecrementDisplay => firstRound < windowStart;

    public bool CanIncrementDisplay => windowStart + numShownColumns - 1 < endingRound;

    public ulong Version { get; private set; } = 1;

    /// <summary>How many of the columns on the left stay empty.</summary>
    protected abstract int offset { get; }

    /// <summary>How many parts are in sight.</summary>
    protected int windowLength => numShownColumns;

    public void Event_DecrementDisplay() => page(CanDecrementDisplay, -1);

    public void Event_IncrementDisplay() => page(CanIncrementDisplay, 1);

    /// <summary>Leads back to where the player is, and points at them.</summary>
    public void Event_ResetPositionToPlayer()
    {
        if (Model is not null && ActiveAndEnabled)
        {
            resetPositionToPlayer(highlightPlayer: true);
        }
    }

    protected override void start()
    {
        layoutElement = Object.GetComponent<LayoutItem>();
        baseLayoutHeight = layoutElement.Exists() ? layoutElement.PreferredHeight : 0;
        scrollRect = Object.GetComponentInParents<ScrollArea>();
    }

    /// <summary>Whoever looks at other parts goes on doing so, until the player's own next part begins.</summary>
    protected override void dirtyUpdate()
    {
        var now = (Model!.RoundID, Model.ShardID, findRoundToShow(), findRange());

        if (now == shown)
        {
            updateColumnData();
            return;
        }

        shown = now;
        resetPositionToPlayer(highlightPlayer: false);
    }

    /// <returns>The first and the last part that can be shown.</returns>
    protected abstract (int First, int Ending) findRange();

    /// <summary>The last part that is to be in sight, if there is room for some only.</summary>
    protected abstract int findRoundToShow();

    /// <summary>How many matches the first part in sight has.</summary>
    protected abstract int countRows();

    protected abstract string findHeader(int round);

    /// <param name="isLast">Whether it is the last column in sight.</param>
    protected abstract void fill(TColumn column, int place, List<TournamentMatchData>? matches, int rows, bool isLast);

    protected virtual void scrollToPlayer()
    {
    }

    private void page(bool canPage, int step)
    {
        if (canPage && ActiveAndEnabled)
        {
            windowStart += step;
            updateColumnData();
            scrollToTop();
        }
    }

    private void resetPositionToPlayer(bool highlightPlayer)
    {
        (firstRound, endingRound) = findRange();
        numShownColumns = Math.Min(roundColumns.Length, endingRound - firstRound + 1);
        windowStart = Math.Max(firstRound, findRoundToShow() - numShownColumns + 1);

        if (pager.Exists())
        {
            pager.SetActive(endingRound - firstRound + 1 > numShownColumns);
        }

        updateColumnData();

        if (Model!.RoundMatches.Count == 0)
        {
            return;
        }

        scrollToTop();
        scrollToPlayer();

        if (highlightPlayer)
        {
            foreach (var column in roundColumns)
            {
                column.StingPlayer();
            }
        }
    }

    private void updateColumnData()
    {
        Version++;
        var isEmpty = Model!.RoundMatches.Count == 0;

        if (noMatchesLabel.Exists())
        {
            noMatchesLabel.SetActive(isEmpty);
        }

        if (isEmpty)
        {
            Array.ForEach(roundColumns, static column => column.SetActive(isShown: false));
            return;
        }

        var (rows, hasActive) = (countRows(), false);

        for (var i = 0; i < roundColumns.Length; i++)
        {
            var isShown = i >= offset && i < offset + numShownColumns;
            roundColumns[i].SetActive(isShown);

            if (!isShown)
            {
                continue;
            }

            var round = windowStart + i - offset;
            var matches = Model.RoundMatches.GetValueOrDefault(round);
            var isActive = !hasActive && matches is not null && matches.Exists(static match => match.Winner is null);
            hasActive |= isActive;
            roundColumns[i].SetHeaderData(new DataComposition(new BasicName(findHeader(round)), new ActiveRoundData { IsActive = isActive }));
            fill(roundColumns[i], i - offset, matches, rows, isLast: i == offset + numShownColumns - 1);
        }

        if (layoutElement.Exists())
        {
            layoutElement.PreferredHeight = baseLayoutHeight * Math.Max(1, rows / baseLayoutRound1Matches);
        }
    }

    private void scrollToTop()
    {
        if (scrollRect.Exists())
        {
            scrollRect.VerticalPosition = 1;
        }
    }
}
