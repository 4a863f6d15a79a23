/*
 * Reports a tile as shown when the component is enabled or its model changes while it is active,
 * and reports presses through the two public event methods. The first showing with a model settles
 * display type and position; later reports reuse both, even for another model. Without a model
 * nothing is sent.
 */
using vantrel.analytics;
using vantrel.news.tiles;
using vantrel.prompts;

namespace vantrel.news.views;

/// <summary>Reports which news players see and press.</summary>
public sealed class SendQuilByteTileAnalytics : Subscriber<QuilByteTileBaseData>
{
    private const string prompt = "QuilBytePrompt";
    private const string landing = "QuilByteLanding";
    private const int unknown = -1;

    /// <summary>Where it stands; by itself it finds out.</summary>
    [Authored]
    private string displayType = "";

    [Authored]
    private int tilePosition = unknown;

    public void Event_SendTileClickedAnalytics() => send("QuilByteTileClicked");

    public void Event_SendBrowserLinkClickedAnalytics() => send("QuilByteTileLinkClicked");

    protected override void onEnable()
    {
        base.onEnable();
        show();
    }

    protected override void modelChanged()
    {
        // A model that comes while the component is inactive is reported by onEnable instead.
        if (ActiveAndEnabled)
        {
            show();
        }
    }

    private void show()
    {
        if (Model is null)
        {
            return;
        }

        if (displayType.Length == 0)
        {
            displayType = Object.GetComponentInParents<GenericPrompter>().Exists() ? prompt : landing;
        }

        if (tilePosition == unknown)
        {
            // Inside a prompt the index in the provider's news list counts. On the landing page,
            // or when the list lacks this tile, the sibling index does: a third child gets 2.
            var place = displayType == prompt ? placeInPrompt() : unknown;
            tilePosition = place == unknown ? Transform.SiblingIndex : place;
        }

        send("QuilByteTileShown");
    }

    private int placeInPrompt()
    {
        var (news, own) = (Finder.FindOrThrow<QuilBytesProvider>().QuilBytesPromptData, Model!.GetTileHash());

        for (var i = 0; i < news.Count; i++)
        {
            // The first entry with the same hash decides, so of two equal ones the lower index is
            // reported.
            if (news[i].TryGetOne<QuilByteTileBaseData>()?.GetTileHash() == own)
            {
                return i;
            }
        }

        return unknown;
    }

    private void send(string eventType)
    {
        if (Model is not null)
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsQuilByteTile(eventType, displayType, Model.ID, Model.InternalName, Model.Priority, tilePosition));
        }
    }
}
