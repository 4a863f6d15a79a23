using vantrel.cards;
using vantrel.decks.formats;

namespace vantrel.decks.select.display;

/// <summary>Shows what there is to say of a flavour in one game mode.</summary>
public sealed class FireEventForGameFormatAndGameMode : Subscriber<DeckFormatData>
{
    [Authored]
    private List<EventsForFlavor> formatEvents = [];

    [Authored]
    private GameModes gameMode = GameModes.None;

    protected override void modelChanged()
    {
        if (Model!.GameMode == gameMode)
        {
            foreach (var events in formatEvents.FindAll(events => events.FlavorName == Model.DeckFlavor))
            {
                events.HasFlavor.Invoke();
            }
        }
    }
}
