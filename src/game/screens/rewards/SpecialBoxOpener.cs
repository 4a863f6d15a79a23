/*
 * Shows up to as many things as the box has renderers, once the box is pressed. Show has to bring
 * the node before BeginOpening reads it, and Claim passes the end of the viewing on to the
 * RewardItem above.
 */
using vantrel.rewards.nodes;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.rewards;

/// <summary>Opens a box of things that the player has already.</summary>
public sealed class SpecialBoxOpener : Component, IRewardOpener
{
    /// <summary>One for each thing that a box can show.</summary>
    [Authored]
    private SubscriptionProvider[] renderers = [];

    private SpecialBoxRewardNode reward = null!;
    private RewardItem rewardItem = null!;

    /// <summary>
    /// Takes only a SpecialBoxRewardNode; the cast throws for another kind.
    /// </summary>
    public void Show(RewardNode node) => reward = (SpecialBoxRewardNode)node;

    public void BeginOpening()
    {
        // The flag lies with the RewardItem, which clears it for each new reward, so a second
        // press does nothing.
        if (rewardItem.HasBegunOpening)
        {
            return;
        }

        rewardItem.HasBegunOpening = true;
        DismissContextNotification.DismissRewardsToPlayerContextNotification();

        for (var i = 0; i < renderers.Length; i++)
        {
            // With 5 renderers and 3 inner nodes, 0 to 2 are filled and 3 and 4 are switched off.
            var isThere = i < reward.InnerNodes.Count;
            renderers[i].SetActive(isThere);

            if (isThere)
            {
                renderers[i].Data = new DataComposition(reward.InnerNodes[i]);
            }
        }

        this.GetComponentOrThrow<Animator>().SetTrigger("open");

        if (Object.TryGetComponent(out Selectable? selectable))
        {
            selectable.Interactable = false;
        }
    }

    /// <summary>The player has seen all of it.</summary>
    public void Claim() => rewardItem.Claim();

    protected override void OnCreated() => rewardItem = Object.GetComponentInParents<RewardItem>()!;
}
