/*
 * Puts an AdvancedCampaignContext under a fixed name, keeps running while the player is in the
 * campaign, looking at the current scene at each step, and removes the context at the end.
 * EnterAdvancedCampaign starts it and goes on without waiting for that end.
 */
using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.campaigns;

/// <summary>Keeps in mind in which campaign the player is, until they leave it.</summary>
public sealed class CreateAdvancedCampaignContext(CampaignID campaignID) : Command
{
    public const string AdvancedCampaignContextName = "AdvancedCampaignContext";

    protected override IEnumerator execute()
    {
        var context = ContextObjectUtil.CreateContextObject(AdvancedCampaignContextName);
        context.Add(new AdvancedCampaignContext(campaignID));

        // The player may still be on a screen that leads into the campaign; without this wait the
        // next loop would end at once and the context would be gone too early.
        while (VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.CampaignSelect
            or VtrScenes.DemoLanding or VtrScenes.Login or VtrScenes.Curtain or VtrScenes.DynamicContentScene)
        {
            yield return null;
        }

        while (isOfCampaign(VtrScenesUtil.GetCurrentVtrScene()))
        {
            yield return null;
        }

        ContextObjectUtil.CleanupContextObject(AdvancedCampaignContextName, context);
    }

    private static bool isOfCampaign(VtrScenes scene) => VtrScenesUtil.ComesWithMatches(scene)
        || scene is VtrScenes.AdvancedCampaign or VtrScenes.Cinematic or VtrScenes.DeckBuilder or VtrScenes.GameDeckSelect;
}
