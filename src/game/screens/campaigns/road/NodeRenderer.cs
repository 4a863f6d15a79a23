using System.Numerics;
using vantrel.campaigns.nodes;
using vantrel.demoMode;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>An opponent on the map: through with them, next, or still ahead. The one that is chosen has a bright rim.</summary>
public sealed class NodeRenderer : Subscriber<NodeData>
{
    [Authored]
    private SceneObject complete = null!;

    [Authored]
    private SceneObject available = null!;

    [Authored]
    private SceneObject unavailable = null!;

    /// <summary>Shown for a moment where a lamp was just lit.</summary>
    [Authored]
    private SceneObject flare = null!;

    [Authored]
    private SceneObject chosen = null!;

    /// <summary>Of the last one of a chapter.</summary>
    [Authored]
    private SceneObject crown = null!;

    [Authored]
    private Icon lamp = null!;

    /// <summary>What becomes larger, and what stands below it.</summary>
    [Authored]
    private Transform face = null!;

    [Authored]
    private Transform label = null!;

    [Authored]
    private float radius = 54;

    [Authored]
    private float nextScale = 1.37f;

    [Authored]
    private float lastScale = 1.63f;

    private SubscriptionProvider map = null!;
    private (OpponentStatus, bool, bool)? shown;
    private bool isLast;
    private bool isHidden;

    private bool isChosen => map.Data?.TryGetOne<SelectedData>()?.Selected == Data;

    /// <param name="isLast">Whether it is the last one of its chapter.</param>
    /// <param name="isHidden">Whether the player has yet to see that they have come to it.</param>
    public void Place(bool isLast, bool isHidden) => (this.isLast, this.isHidden) = (isLast, isHidden);

    public void Reveal() => isHidden = false;

    /// <summary>The player has come to it.</summary>
    public void Greet() => flare.SetActive(true);

    protected override void start() => map = SubscriptionProvider.GetParentProvider(this);

    protected override void modelChanged()
    {
        if (Model!.ShowWinCelebration && AdvancedCampaignContext.Find() is { WonMatch: true })
        {
            flare.SetActive(true);
            Model.SeenWinCelebration();
        }
    }

    protected override void update()
    {
        base.update();

        if (Model is null || shown == (Model.Status, isChosen, isHidden))
        {
            return;
        }

        shown = (Model.Status, isChosen, isHidden);
        var status = isHidden ? OpponentStatus.Unavailable
            : DemoMode.Activated && !DemoCampaignUtils.DemoCompletedCampaignIDs.Contains(Model.Node) ? OpponentStatus.Available
            : Model.Status;
        complete.SetActive(status == OpponentStatus.Complete);
        available.SetActive(status == OpponentStatus.Available);
        unavailable.SetActive(status is not (OpponentStatus.Complete or OpponentStatus.Available));
        chosen.SetActive(isChosen && !isHidden);
        crown.SetActive(isLast);
        lamp.Symbol = status switch
        {
            OpponentStatus.Complete => "lamp-lit",
            OpponentStatus.Available => "lamp-next",
            _ => "lamp-out",
        };
        var scale = isLast ? lastScale : status == OpponentStatus.Available ? nextScale : 1;
        face.LocalScale = new Vector3(scale, scale, 1);
        label.LocalPosition = new Vector3(0, -(radius * scale) - 26, 0);
    }
}
