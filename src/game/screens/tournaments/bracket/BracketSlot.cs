using vantrel.tournaments.data;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.tournaments.bracket;

/// <summary>Somebody's place in a live round. The player's own is golden, and whoever has lost is dim.</summary>
public sealed class BracketSlot : Subscriber<TournamentMatchPlayerData>
{
    /// <summary>What is seen of it. There is more room than it needs.</summary>
    [Authored]
    private RectTransform box = null!;

    [Authored]
    private SceneObject own = null!;

    [Authored]
    private SceneObject known = null!;

    /// <summary>What shows while it isn't known who comes there.</summary>
    [Authored]
    private SceneObject unknown = null!;

    /// <summary>What shows where there is nobody to play.</summary>
    [Authored]
    private SceneObject nobody = null!;

    /// <summary>What shows where somebody can still come.</summary>
    [Authored]
    private SceneObject free = null!;

    [Authored]
    private Group contents = null!;

    [Authored]
    public SubscriptionProvider Provider { get; private set; } = null!;

    /// <summary>Two who play each other stand close together.</summary>
    /// <param name="place">Its number in the column.</param>
    /// <param name="count">How many there are.</param>
    public void Place(int place, int count)
    {
        var y = count == 1 ? 0.5f : place % 2 == 0 ? 0 : 1;
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (new Vector2(0, y), new Vector2(1, y), new Vector2(0.5f, y));
        box.AnchoredPosition = new Vector2(0, count == 1 ? 0 : place % 2 == 0 ? 2 : -2);
    }

    protected override void modelChanged()
    {
        var hasLost = Model!.GetOne<MatchWinLossData>().Won == false;
        var isOwn = Model.AccountID is { } account && AccountProvider.Find().Account.AccountID.Equals(account);
        own.SetActive(isOwn);
        known.SetActive(!isOwn && Model.AccountID is not null);
        unknown.SetActive(Model.AccountID is null);
        free.SetActive(Model.TryGetOne<FreeSeat>() is not null);
        nobody.SetActive(Model.AccountID is null && Model.GetOne<MatchWinLossData>().IsByeMatch && !free.ActiveSelf);
        contents.SetActive(Model.AccountID is not null);
        contents.Opacity = hasLost ? 0.4f : 1;
    }
}
