/*
 * Splits a purchase into two stages. execute waits for the payment, sets Succeeded and completes,
 * so that its caller can go on, while enter continues as a command of its own with the rewards and
 * the way into the campaign. The scene noted before paying is compared at the end, and a player
 * who has moved on gets only a message.
 */
using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.navigation;
using vantrel.notices;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.sound;
using vantrel.store;
using vantrel.store.purchases;
using vantrel.store.wallet;

namespace vantrel.campaigns.choice;

/// <summary>Buys a campaign and leads the player into it, unless they have gone elsewhere meanwhile.</summary>
public sealed class BuyCampaign(ProductData product, CurrencyTypes currency) : Command
{
    /// <summary>Until its opponents are there, in seconds.</summary>
    private const float patience = 10;

    /// <summary>
    /// Tells of the payment only, not of whether the campaign could be entered.
    /// </summary>
    public bool Succeeded { get; private set; }

    protected override IEnumerator execute()
    {
        var scene = VtrScenesUtil.GetCurrentVtrScene();
        var purchase = new RunPurchase(new PurchaseAndOpen(product.ArchetypeID, $"{currency}"));
        yield return purchase;

        if (!purchase.Succeeded)
        {
            yield break;
        }

        Succeeded = true;
        CommandUtil.Execute(new PlayAudio("reward/coin"));
        Finder.FindOrThrow<ProductProvider>().Request();
        CommandUtil.Execute(enter(scene).AsCommand());
    }

    private IEnumerator enter(VtrScenes scene)
    {
        var gifts = new WaitForPremiumCampaignPurchaseRewards(product);
        yield return gifts.WithSpinnerWithoutMessage();

        if (gifts.PurchaseReward is { } reward)
        {
            var presentation = new PresentRewardsToPlayer(reward);
            yield return presentation;

            if (!presentation.Interrupted)
            {
                // The presentation may itself have changed the scene, so the one it ends in
                // becomes the one to compare with.
                scene = VtrScenesUtil.GetCurrentVtrScene();
            }
        }

        var id = product.GetOne<CampaignData>().CampaignID!;
        var all = Finder.FindOrThrow<AdvancedCampaignProvider>();
        // Evaluated afresh at each call, as the campaign may arrive late. It needs a first chapter
        // with a node to select, and a completed node will do.
        bool isOpen() => all.Initialized && all.All.TryGetValue(id, out var campaign)
            && campaign.TryGetOne<AdvancedCampaignNodeData>() is { ChapterCount: > 0 } nodes
            && nodes.ChapterHasValidSelectableNode(0, allowCompleted: true, out _, out _);
        // Also ends when patience runs out, which is why isOpen is asked once more below.
        yield return new While(() => !isOpen()).InterruptAfter(patience);

        if (VtrScenesUtil.GetCurrentVtrScene() != scene)
        {
            Toaster.Tell(L.LT("store.bought", product.Name?.DisplayText ?? ""));
        }
        else if (isOpen())
        {
            yield return new EnterAdvancedCampaign(id);
        }
        else
        {
            Toaster.Tell(L.LT("road.choice.late"));
        }
    }
}
