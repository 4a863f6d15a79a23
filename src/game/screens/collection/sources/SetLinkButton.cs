/*
 * Turns the set link of the model into a scene change when the button's event fires; without a
 * model nothing happens.
 */
using vantrel.navigation;

namespace vantrel.collection.sources;

/// <summary>Leads to where the cards of a set are to be had.</summary>
public sealed class SetLinkButton : Subscriber<CardSourceData>
{
    [Authored]
    private string analyticsFromString = "SetLinkButton";

    public void Event_FollowSetLink()
    {
        if (Model is null)
        {
            return;
        }

        var link = Model.SetData.SetLink;

        if (link is null)
        {
            Log.Warning($"Set link for {Model.SetData.Name} is not configured; defaulting to the store.");
        }

        // Text other than these two names goes to the store as its context: "Packs" gives (Store,
        // "Packs"), and a missing link gives (Store, null).
        var (scene, context) = link?.AdditionalData switch
        {
            "Campaign" => (VtrScenes.CampaignSelect, null),
            "Event" => (VtrScenes.TournamentSelect, null),
            var other => (VtrScenes.Store, other),
        };

        CommandUtil.Execute(
            new EndorseSceneTransition().ThenMaybe(VtrScenesUtil.GetGoToSceneCommand(scene, context, link?.ID?.ToString(), analyticsFromString)));
    }
}
