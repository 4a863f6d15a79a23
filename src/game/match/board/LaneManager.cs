using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.layout;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>
/// Spreads what a player has on their field over three rows: six places in front, and behind them three on either side of the player.
/// Sites stand in the middle of the front row. A unit keeps its row until the lane is closed up.
/// </summary>
public sealed class LaneManager : Subscriber<LaneData>, IRenderRequester
{
    private const int FRONT_BASE_MAX_COUNT = 6;
    private const int BACK_SIDE_BASE_MAX_COUNT = 3;

    private readonly VersionedList<DataComposition> front = [];
    private readonly VersionedList<DataComposition> backLeft = [];
    private readonly VersionedList<DataComposition> backRight = [];

    /// <summary>In the order in which they came.</summary>
    private readonly List<DataComposition> sites = [];

    /// <summary>All that stands in the rows.</summary>
    private readonly HashSet<DataComposition> placed = [];
    private readonly HashSet<DataComposition> present = [];
    private readonly List<DataComposition> scratch = [];

    [Authored]
    private ListCardArea frontRowArea = null!;

    [Authored]
    private ListCardArea backRowLeftArea = null!;

    [Authored]
    private ListCardArea backRowRightArea = null!;

    [Authored]
    private PileArea frontLayoutArea = null!;

    [Authored]
    private Align3 frontLayoutDefaultAlignment;

    [Authored]
    private Align3 frontLayoutWithSingleSiteAlignment;

    [Authored]
    private Align3 frontLayoutWithMultipleSiteAlignment;

    [Authored]
    private Vector3 frontLayoutDefaultMaxGap;

    [Authored]
    private Vector3 frontLayoutWithSiteMaxGap;

    [Authored]
    private Player owningPlayer;

    private RendererManager manager = null!;
    private ulong cachedModelVersion;
    private bool forceCollapse;

    /// <summary>The rows are full before anybody lays them out.</summary>
    public int Layer => (int)MatchCardLayer.SuperPlayAreas;

    private int frontCurrentMaxCount => FRONT_BASE_MAX_COUNT - sites.Count;

    private bool collapseNeeded => backLeft.Count + backRight.Count > 0 && front.Count < frontCurrentMaxCount;

    /// <summary>Moves the back rows forward if there is room for all of them. The cards go there from where they are seen.</summary>
    public void CollapseLane()
    {
        if (!collapseNeeded || Model is null)
        {
            return;
        }

        if (CardAnimations.Get() is var animations && animations.Exists())
        {
            animations.CreateMovesForChildren(Model.ThisLane, skipped: null, manager.GetCards((int)MatchCardLayer.GameplayAnimation));
        }

        collapse();
    }

    public void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (Model is null || !ActiveAndEnabled || Model.Version == cachedModelVersion)
        {
            return;
        }

        cachedModelVersion = Model.Version;
        distributeAnew(Model.ThisLane);

        if (forceCollapse || backLeft.Count > BACK_SIDE_BASE_MAX_COUNT || backRight.Count > BACK_SIDE_BASE_MAX_COUNT)
        {
            collapse();
        }
    }

    protected override void start()
    {
        (frontRowArea.Cards, backRowLeftArea.Cards, backRowRightArea.Cards) = (front, backLeft, backRight);
        manager = Finder.FindOrThrow<RendererManager>();
        manager.Register(this);
        var match = AnimationMatchData.Find();

        if (owningPlayer == Player.Player1)
        {
            match.Player1Lane = this;
        }
        else
        {
            match.Player2Lane = this;
        }
    }

    protected override void onDestroy()
    {
        if (manager.Exists())
        {
            manager.Unregister(this);
        }
    }

    private static bool isSite(DataComposition card) => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.CardTypeA;

    private void distributeAnew(EntityComponent lane)
    {
        if (hasNewBeforePlaced(lane))
        {
            forgetPlaces();
        }

        present.Clear();

        for (var i = 0; i < lane.Children.Count; i++)
        {
            present.Add(lane.Children[i].Composition!);
        }

        // What is no site any more has to find another place.
        foreach (var card in placed)
        {
            if (!present.Contains(card) || (sites.Contains(card) && !isSite(card)))
            {
                scratch.Add(card);
            }
        }

        foreach (var card in scratch)
        {
            placed.Remove(card);
            sites.Remove(card);
            _ = front.Remove(card) || backLeft.Remove(card) || backRight.Remove(card);
        }

        if (scratch.Count > 0)
        {
            scratch.Clear();
            arrange();
        }

        for (var i = 0; i < lane.Children.Count; i++)
        {
            if (placed.Add(lane.Children[i].Composition!))
            {
                distribute(lane.Children[i].Composition!);
            }
        }
    }

    /// <summary>Who comes into play stands last. So others are back from the past that the board shows, and belong where they stood then.</summary>
    private bool hasNewBeforePlaced(EntityComponent lane)
    {
        var hasNew = false;

        for (var i = 0; i < lane.Children.Count; i++)
        {
            var isPlaced = placed.Contains(lane.Children[i].Composition!);

            if (hasNew && isPlaced)
            {
                return true;
            }

            hasNew |= !isPlaced;
        }

        return false;
    }

    private void forgetPlaces()
    {
        placed.Clear();
        sites.Clear();
        front.Clear();
        backLeft.Clear();
        backRight.Clear();
    }

    private void distribute(DataComposition card)
    {
        if (isSite(card))
        {
            if (!sites.Contains(card))
            {
                sites.Add(card);
                front.Add(card);
                forceCollapse = true;
            }
        }
        else if (front.Count < frontCurrentMaxCount)
        {
            // It joins the side of the sites where fewer stand.
            var before = sites.Count == 0 ? front.Count : countBeforeSites();
            front.Insert(sites.Count == 0 || before > front.Count - 1 - before ? front.Count : 0, card);
        }
        else
        {
            (backLeft.Count < BACK_SIDE_BASE_MAX_COUNT ? backLeft : backRight).Add(card);
        }

        arrange();
    }

    private int countBeforeSites()
    {
        var count = 0;

        while (count < front.Count && !sites.Contains(front[count]))
        {
            count++;
        }

        return count;
    }

    /// <summary>Puts the sites into the middle of the front row again.</summary>
    private void arrange()
    {
        frontLayoutArea.MaxGap = sites.Count > 0 ? frontLayoutWithSiteMaxGap : frontLayoutDefaultMaxGap;
        frontLayoutArea.Alignment = sites.Count == 1 ? frontLayoutWithSingleSiteAlignment
            : sites.Count > 1 && front.Count > sites.Count ? frontLayoutWithMultipleSiteAlignment
            : frontLayoutDefaultAlignment;

        foreach (var site in sites)
        {
            front.Remove(site);
        }

        var middle = (front.Count + 1) / 2;

        foreach (var site in sites)
        {
            front.Insert(middle++, site);
        }
    }

    private void collapse()
    {
        redistribute(backRight, from: backRight.Count > BACK_SIDE_BASE_MAX_COUNT ? 0 : backRight.Count);
        redistribute(backLeft, from: backLeft.Count > BACK_SIDE_BASE_MAX_COUNT ? 0 : backLeft.Count);

        if (front.Count + backLeft.Count + backRight.Count <= frontCurrentMaxCount)
        {
            scratch.AddRange(backLeft);
            scratch.AddRange(backRight);
            backLeft.Clear();
            backRight.Clear();
            distributeScratch();
        }

        redistribute(front, from: Math.Min(front.Count, frontCurrentMaxCount));
        forceCollapse = false;
    }

    /// <summary>Looks for new places for the end of a row.</summary>
    private void redistribute(VersionedList<DataComposition> row, int from)
    {
        while (row.Count > from)
        {
            scratch.Insert(0, row[^1]);
            row.RemoveAt(row.Count - 1);
        }

        distributeScratch();
    }

    private void distributeScratch()
    {
        foreach (var card in scratch)
        {
            distribute(card);
        }

        scratch.Clear();
    }
}
