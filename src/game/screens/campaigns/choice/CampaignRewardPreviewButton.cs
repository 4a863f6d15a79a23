using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.data;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.quests.views;
using vantrel.rewards;
using vrk.core.archetypes;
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
    private Collection collection = null!;

    protected override ulong version => base.version + collection.Version;

    public void Event_PreviewRewards() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new CampaignRewardPreviewPrompt(
        new BasicName(PrizeView.NameOf(reward)), new BasicDescription(L.LT(tooltip.TooltipString)),
        new BasicImage(picture.Object.ActiveSelf ? picture.Of : tall.Of))));

    protected override void start() => collection = Collection.Find();

    protected override void dirtyUpdate()
    {
        // Gold comes all along the road.
        reward = Data!.GetOne<AdvancedCampaignNodeData>().AllNodes
            .SelectMany(static node => node.GetOne<NodeData>().Rewards)
            .LastOrDefault(static one => one is IRewardWithArchetypeIDs);
        PrizeView.Show(reward, picture, tall, sign);

        // Nobody needs a portrait twice.
        var isOwned = reward is IRewardWithArchetypeIDs { ArchetypeIDs: [var id] } && collection.GetTotalCount(id) > 0
            && Archetypes.Find().TryGetArchetype(id, out var thing) && thing.TryGetOne<CardTypeData>()?.CardType == CardTypes.Avatar;
        tooltip.TooltipString = isOwned ? "road.choice.prize.owned" : "road.choice.prize";

        // A card is enlarged instead, and would lie below it.
        tooltip.Enabled = !picture.Object.ActiveSelf || picture.GetComponentOrThrow<SubscriptionProvider>().Data is null;
        all.SetActive(reward is not null && Model!.Status != CampaignProgressStatus.Completed);
    }
}
