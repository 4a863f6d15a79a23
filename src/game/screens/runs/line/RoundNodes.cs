using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.context;
using vantrel.ui.lists;
using vrk.engine.ui;

namespace vantrel.runs.line;

/// <summary>
/// Stands the opponents of a run in their line, each in a slot. What a win against one adds decides their look. After a win the line first
/// shows how it was before.
/// </summary>
public sealed class RoundNodes : VersionedSubscriber<RoundListData>
{
    private readonly ShownCopies renderers = [];

    /// <summary>There are as many as the longest run has opponents.</summary>
    [Authored]
    private Transform[] slots = [];

    /// <summary>By what a win adds: nothing, then each chest from bronze on. The last one stands for all that come after it.</summary>
    [Authored]
    private SubscriptionProvider[] nodes = [];

    [Authored]
    private SubscriptionProvider miniBossNode = null!;

    [Authored]
    private SubscriptionProvider bossNode = null!;

    [Authored]
    private SceneObject[] deactivatedDuringCelebration = [];

    [Authored]
    private float celebrationDelaySecs = 1;

    [Authored]
    private float postCelebrationSecs = 1;

    /// <summary>In their order.</summary>
    public IReadOnlyList<SceneObject> Renderers => renderers;

    /// <summary>-1 for whoever has won: they stand in the line only once.</summary>
    public int GetNodeRendererIndexByRoundData(RoundData round) =>
        renderers.ToList().FindIndex(node => node.Exists() && node.GetComponentOrThrow<SubscriptionProvider>().Data?.TryGetOne<RoundData>() == round);

    /// <summary>Who is next; null if nobody is.</summary>
    public RoundData? GetCurrentEventNodeRoundData() => Model?.Current?.GetOne<RoundData>();

    protected override void dirtyUpdate()
    {
        renderers.Clear();
        var last = null as RoundData;

        foreach (var round in Model!.Rounds)
        {
            var data = round.GetOne<RoundData>();

            if (data.RoundState == OpponentStatus.Lost || renderers.Count == slots.Length)
            {
                continue;
            }

            renderers.Add(templateFor(data), slots[renderers.Count], round);
            last = data.LastWonRound ? data : last;
        }

        for (var i = 0; i < slots.Length; i++)
        {
            slots[i].SetActive(i < renderers.Count);

            var face = i < renderers.Count ? renderers[i].GetComponent<RoundFace>() : null;

            if (face.Exists())
            {
                face.Place(isFirst: i == 0, isLast: i == renderers.Count - 1);
            }
        }

        if (last is not null && ContextObjectUtil.GetContextObjectByComponent<EventStateDisplay>(GoToEvents.ContextName) is { PerformEventCelebration: true })
        {
            StartTask(celebrate(last));
        }
    }

    private SubscriptionProvider templateFor(RoundData round) =>
        round.IsMiniBossRound ? miniBossNode
        : round.IsBossRound ? bossNode
        : nodes[Math.Min(round.Upgrade is { } chest ? (int)chest + 1 : 0, nodes.Length - 1)];

    private IEnumerator celebrate(RoundData won)
    {
        show(false);
        won.ShowInPreWinState = true;
        yield return new Wait(celebrationDelaySecs);
        won.ShowInPreWinState = false;
        yield return new Wait(postCelebrationSecs);
        show(true);
    }

    private void show(bool isOver)
    {
        foreach (var hidden in deactivatedDuringCelebration.Where(static one => one.Exists()))
        {
            hidden.SetActive(isOver);
        }

        foreach (var selectable in renderers.Where(static node => node.Exists()).Select(static node => node.GetComponentInChildren<Selectable>())
            .Where(static one => one.Exists()))
        {
            selectable!.Interactable = isOver;
        }
    }
}
