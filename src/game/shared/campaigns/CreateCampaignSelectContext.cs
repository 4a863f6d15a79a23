/*
 * Puts the chosen campaign into a named context object and, as a step-wise command, stays alive to
 * remove it once the player leaves the campaign screens.
 */
using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.campaigns;

/// <summary>Keeps in mind which campaign the player has chosen, from the present screen until they leave the campaigns.</summary>
public sealed class CreateCampaignSelectContext(CampaignID campaignID) : Command
{
    public const string CampaignSelectContextName = "CampaignSelectContext";

    protected override IEnumerator execute()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<CampaignSelectContext>(CampaignSelectContextName) is { } known)
        {
            // The command that created the context still runs and will clean it up, so a second
            // choice only swaps the ID.
            known.CampaignID = campaignID;
            yield break;
        }

        var context = ContextObjectUtil.CreateContextObject(CampaignSelectContextName);
        context.Add(new CampaignSelectContext(campaignID));
        var initialScene = VtrScenesUtil.GetCurrentVtrScene();

        // The starting screen may lie outside the campaigns; without waiting for the first change,
        // the next loop would end at once and remove the context.
        do
        {
            yield return null;
        }
        while (VtrScenesUtil.GetCurrentVtrScene() == initialScene);

        while (isOfCampaigns(VtrScenesUtil.GetCurrentVtrScene()))
        {
            yield return null;
        }

        ContextObjectUtil.CleanupContextObject(CampaignSelectContextName, context);
    }

    /// <summary>
    /// A screen that isn't listed here ends the context as soon as it becomes current.
    /// </summary>
    private static bool isOfCampaigns(VtrScenes scene) => scene
        is VtrScenes.CampaignSelect or VtrScenes.CardPreview or VtrScenes.AdvancedCampaign or VtrScenes.AvatarChoice or VtrScenes.Cinematic
        or VtrScenes.DeckBuilder or VtrScenes.GameDeckSelect or VtrScenes.Playmat or VtrScenes.Rewards or VtrScenes.TotemSelect
        or VtrScenes.Curtain or VtrScenes.DynamicContentScene;
}
