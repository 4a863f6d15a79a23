using vantrel.data;
using vantrel.decks.edit.lists;
using vantrel.prompts;

namespace vantrel.deckEditor.statistics;

/// <summary>Shows players what their deck is made of, where there is no room for that beside it.</summary>
public sealed class ShowDeckPieChart : Subscriber<DeckAndSideboardCards>
{
    private StepTask? showing;

    public void Event_ShowPieChart()
    {
        if (showing is not { IsEnded: false } && Model is not null)
        {
            showing = StartTask(new DisplayVantrelPrompt(VantrelModalScope.Session, new DismissablePrefabPrompt(
                "DeckPieChartPrompt", new DataComposition(new BasicName(L.LT("deckbuilder.whole")), Model.Clone()))));
        }
    }
}
