/*
 * Picks one flavour and fires the events of the entries that carry its name. The format comes from
 * the shared context object or, failing that, from the screen's own data, for which the task waits
 * frame by frame.
 */
using System.Collections;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.select.filters;
using vantrel.preferences;

namespace vantrel.decks.select.display;

/// <summary>Has a screen open on the flavour of the next game, or on the player's favourite.</summary>
public sealed class EventsForGameFormat : Component
{
    [Authored]
    private List<EventsForFlavor> formatEvents = [];

    /// <summary>Of the screen's data, which can say the flavour.</summary>
    [Authored]
    private SubscriptionProvider? rootProvider;

    [Authored]
    private string defaultFlavor = "Expedition";

    public void Event_RunFormatEvent() => StartTask(run());

    private IEnumerator run()
    {
        var format = ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(DeckSelectFlavorToggle.GameFormatContextName);

        if (format is null && rootProvider.Exists())
        {
            while (rootProvider.Data is null)
            {
                yield return null;
            }

            format = rootProvider.Data.GetOne<DeckFormatData>();
        }

        // Order is priority, and an empty text counts as no wish: with no format and an empty
        // preference, the default "Expedition" wins.
        string[] wishes = [format?.DeckFlavor ?? "", Prefs.Instance.PreferredDeckFlavor, defaultFlavor];
        var flavor = Array.Find(wishes, static wish => wish.Length > 0);

        foreach (var events in formatEvents)
        {
            // The loop goes on after a match, so entries sharing a name all fire; an unknown
            // flavour fires none.
            if (events.FlavorName == flavor)
            {
                events.HasFlavor.Invoke();
            }
        }
    }
}
