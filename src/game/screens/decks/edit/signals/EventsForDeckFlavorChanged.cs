using vantrel.decks.formats;
using vantrel.decks.select.display;

namespace vantrel.decks.edit.signals;

/// <summary>Tells for which of several ways to play the deck is.</summary>
public sealed class EventsForDeckFlavorChanged : VersionedSubscriber<DeckFormatData>
{
    [Authored]
    private List<EventsForFlavor> flavorEvents = [];

    protected override void dirtyUpdate()
    {
        foreach (var flavor in flavorEvents)
        {
            if (flavor.FlavorName == Model!.DeckFlavor)
            {
                flavor.HasFlavor.Invoke();
            }
        }
    }
}
