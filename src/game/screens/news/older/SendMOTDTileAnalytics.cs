/*
 * Logs an analytics message for a news tile when it is enabled, when its model changes while it is
 * active, and when Event_SendTileClickedAnalytics is called.
 */
using vantrel.analytics;
using vantrel.prompts;

namespace vantrel.news.older;

/// <summary>Reports which of the older news players see and press.</summary>
public sealed class SendMOTDTileAnalytics : Subscriber<MOTDTileData>
{
    private const string TileShownEventName = "MOTDTileShown";
    private const string TileClickedEventName = "MOTDTileClicked";

    public void Event_SendTileClickedAnalytics() => send(TileClickedEventName);

    protected override void onEnable()
    {
        base.onEnable();
        send(TileShownEventName);
    }

    protected override void modelChanged()
    {
        // A model that arrives while the component is inactive is not reported here; onEnable
        // reports it later.
        if (ActiveAndEnabled)
        {
            send(TileShownEventName);
        }
    }

    private void send(string eventType)
    {
        if (Model is not null)
        {
            // A GenericPrompter among the parents is what tells the prompt from the landing page.
            var place = Object.GetComponentInParents<GenericPrompter>().Exists() ? "MOTDPrompt" : "MOTDLanding";
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsMOTDTile(
                eventType, place, Finder.FindOrThrow<MOTDDataProvider>().MessageOfTheDayID?.ToString(), Model.TileID));
        }
    }
}
