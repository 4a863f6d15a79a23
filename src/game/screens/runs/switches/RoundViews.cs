using vantrel.campaigns.nodes;
using vantrel.rewards;
using vantrel.ui.lists;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.runs.switches;

/// <summary>Makes the view of one opponent by what the next win brings, as long as its object is in use.</summary>
public sealed class RoundNodeInstantiator : Subscriber<RoundData>
{
    /// <summary>By the best chest.</summary>
    [Authored]
    private SubscriptionProvider[] nodes = [];

    [Authored]
    private SubscriptionProvider miniBossNode = null!;

    [Authored]
    private SubscriptionProvider bossNode = null!;

    private SubscriptionProvider? node;

    protected override void modelChanged() => make();

    protected override void onEnable()
    {
        base.onEnable();

        if (Model is not null)
        {
            make();
        }
    }

    protected override void onDisable()
    {
        clear();
        base.onDisable();
    }

    private void clear()
    {
        Destruction.Destroy(node.Exists() ? node.Object : null);
        node = null;
    }

    private void make()
    {
        clear();
        node = InstantiateUtil.Instantiate(findTemplate(Model!), Transform, zeroTransform: true);
        node.Data = Model!.Composition;
    }

    private SubscriptionProvider findTemplate(RoundData round)
    {
        // The nearest provider has the opponent, the one above it the whole line.
        var own = Object.GetComponentInParents<SubscriptionProvider>()!;
        var rounds = own.Object.GetComponentInParents<SubscriptionProvider>(includeSelf: false)!.Data!.GetOne<RoundListData>().Rounds.Select(static one => one.GetOne<RoundData>()).ToArray();

        if (rounds[0].RoundState == OpponentStatus.Available)
        {
            return nodes[0];
        }

        var chests = (Array.Find(rounds, one => one.RoundNumber == round.RoundNumber + 1) ?? rounds[^1]).ChestRewards;
        return round.IsMiniBossRound ? miniBossNode : round.IsBossRound ? bossNode : nodes[chests.Count > 0 ? chests.Max(static chest => chest == ChestRewardStates.Wood ? 6 : (int)chest) : 0];
    }
}

/// <summary>Lists the opponents, the last one first. Whom the player has yet to meet stays unknown.</summary>
public sealed class RoundListPanel : VersionedSubscriber<RoundListData>
{
    [Authored]
    private SubscriptionProvider unknownOpponentRenderer = null!;

    [Authored]
    private SubscriptionProvider opponentRenderer = null!;

    private readonly ShownCopies shown = [];

    protected override void dirtyUpdate()
    {
        shown.Clear();

        foreach (var round in Model!.Rounds.Reverse())
        {
            var isUnknown = round.GetOne<RoundData>().RoundState is OpponentStatus.Available or OpponentStatus.Unavailable;
            shown.Add(isUnknown ? unknownOpponentRenderer : opponentRenderer, Transform, round);
        }
    }
}

/// <summary>Has the looks of chests and opponents for whoever shows them elsewhere.</summary>
public sealed class EventRendererProvider : Component
{
    [Authored]
    private SceneObject woodReward = null!;

    [Authored]
    private SceneObject bronzeReward = null!;

    [Authored]
    private SceneObject silverReward = null!;

    [Authored]
    private SceneObject goldReward = null!;

    [Authored]
    private SceneObject diamondReward = null!;

    [Authored]
    private SceneObject round = null!;

    [Authored]
    private SceneObject bossRound = null!;

    [Authored]
    private SceneObject miniBossRound = null!;

    public SceneObject GetChestReward(ChestRewardStates chest) => chest switch
    {
        ChestRewardStates.Wood => woodReward,
        ChestRewardStates.Silver => silverReward,
        ChestRewardStates.Gold => goldReward,
        ChestRewardStates.Diamond => diamondReward,
        _ => bronzeReward,
    };

    public SceneObject CreateRoundInstance(Transform parent, RoundData data) =>
        InstantiateUtil.Instantiate(data.IsBossRound ? bossRound : data.IsMiniBossRound ? miniBossRound : round, parent, zeroTransform: true);
}

/// <summary>Shows the player, or the opponent whom they look at, once that one is no secret any more.</summary>
public sealed class SelectedEventPlayer : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SubscriptionProvider playerPanel = null!;

    [Authored]
    private SubscriptionProvider defeatedOpponentPanel = null!;

    protected override void dirtyUpdate()
    {
        var round = Model!.Selected?.TryGetOne<RoundData>();
        playerPanel.Object.SetActive(Model.Selected is not null && round is null);
        defeatedOpponentPanel.Object.SetActive(round?.RoundState is OpponentStatus.Complete or OpponentStatus.Lost);
    }
}

/// <summary>Hands on what is shown of the player.</summary>
public sealed class EventPlayerSubscriber : Subscriber<EventPlayerData>
{
    [Authored]
    private SubscriptionProvider forwardedProvider = null!;

    protected override void modelChanged() => forwardedProvider.Data = Model!.Data;
}

/// <summary>Tells the log that the player would like to know the opponent.</summary>
public sealed class FriendButton : Subscriber<RoundData>, IClickHandler
{
    public void HandleClick(PointerEvent pointer) => Log.Info("Add Friend");

    protected override void modelChanged()
    {
    }
}

/// <summary>Tells the log whose deck the player would like to see.</summary>
public sealed class ViewDeckButton : Subscriber<RoundData>, IClickHandler
{
    public void HandleClick(PointerEvent pointer) => Log.Info($"View Deck for Round {Model?.RoundNumber}");

    protected override void modelChanged()
    {
    }
}
