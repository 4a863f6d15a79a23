/*
 * Opens a prompt with the deck limits of the current format when a scene event asks for it. The
 * task of the last prompt is kept, so that one prompt is shown at a time.
 */
using vantrel.data;
using vantrel.decks.formats;
using vantrel.prompts;

namespace vantrel.decks.select.display;

/// <summary>Tells the player by which rules the decks are played between which they choose.</summary>
public sealed class ShowFormatInfo : Subscriber<DeckFormatData>
{
    private StepTask? showing;

    public void Event_ShowFormatInfo()
    {
        // True when no prompt was opened yet or the last one has ended; a second click meanwhile
        // does nothing.
        if (showing is not { IsEnded: false } && Model is not null)
        {
            var rules = Model.DeckConstants;
            showing = StartTask(new DisplayVantrelPrompt(VantrelModalScope.Session, new DismissablePrefabPrompt("FormatInfoPrompt", new DataComposition(
                new BasicName(L.LT("deckFormats.formatInfo.prompt.title")),
                new BasicDescription(L.LT(
                    "deckFormats.formatInfo.prompt.description", rules.MinDeckCount, rules.MaxDeckCount, rules.MaxCardInstancesDefault)),
                new DeckFormatData(Model)))));
        }
    }
}
