/*
 * Opens a prompt that explains the current deck format and waits in a task until it is over. The
 * prompting flag covers that whole wait, so pressing again meanwhile opens no second prompt;
 * without a Model nothing opens.
 */
using System.Collections;
using vantrel.data;
using vantrel.decks.formats;
using vantrel.prompts;
using vrk.core.data.composition;

namespace vantrel.decks.select.display;

/// <summary>Tells the player by which rules the decks are played between which they choose.</summary>
public sealed class ShowFormatInfo : Subscriber<DeckFormatData>
{
    private bool prompting;

    public void Event_ShowFormatInfo()
    {
        if (!prompting && Model is not null)
        {
            StartTask(show());
        }
    }

    private IEnumerator show()
    {
        prompting = true;

        try
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new DismissablePrefabPrompt("FormatInfoPrompt", new DataComposition(
                new BasicName(L.LT("deckFormats.formatInfo.prompt.title")),
                new BasicDescription(L.LT("deckFormats.formatInfo.prompt.description")),
                new DeckFormatData(Model!))));
        }
        finally
        {
            // Reset in finally, because a flag left set after an error would keep the prompt from
            // opening again.
            prompting = false;
        }
    }
}
