using vantrel.campaigns.nodes;
using vantrel.data;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.quests.views;
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.campaigns.choice;

/// <summary>Shows what waits at the end of a campaign, and larger when it is pressed. Whoever is through has it already.</summary>
public sealed class CampaignRewardPreviewButton : VersionedSubscriber<AdvancedCampaignProgressData>
{
    [Authored]
    private SceneObject all = null!;

    [Authored]
    private Art picture = null!;

    /// <summary>The same for what has the shape of a card.</summary>
    [Authored]
    private Art tall = null!;

    [Authored]
    private Icon sign = null!;

    /// <summary>Says how players get it.</summary>
    [Authored]
    private StringTooltipSource tooltip = null!;

    private RewardDefinition? reward;

    public void Event_PreviewRewards() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new CampaignRewardPreviewPrompt(
        new BasicName(PrizeView.NameOf(reward)), new BasicDescription(L.LT("road.choice.prize")),
        new BasicImage(picture.Object.ActiveSelf ? picture.Of : tall.Of))));

    protected override void dirtyUpdate()
    {
        // Gold comes all along the road.
        reward = Data!.GetOne<AdvancedCampaignNodeData>().AllNodes
            .SelectMany(static node => node.GetOne<NodeData>().Rewards)
            .LastOrDefault(static one => one is IRewardWithArchetypeIDs);
        PrizeView.Show(reward, picture, tall, sign);

        // A card is enlarged instead, and would lie below it.
        tooltip.Enabled = !picture.Object.ActiveSelf || picture.GetComponentOrThrow<SubscriptionProvider>().Data is null;
        all.SetActive(reward is not null && Model!.Status != CampaignProgressStatus.Completed);
    }
}
