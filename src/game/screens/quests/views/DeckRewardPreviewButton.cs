using vantrel.data;
using vantrel.prompts;
using vantrel.prompts.offers;

namespace vantrel.quests.views;

/// <summary>Shows a ready-made deck that players can win, larger and with how they get it.</summary>
public sealed class DeckRewardPreviewButton : Subscriber<DeckRewardData>
{
    public void Event_PreviewRewards()
    {
        // The quests are shown as a question themselves, and questions of one kind wait for each other.
        if (Model?.DeckName.Value is { } name)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new DeckRewardPreviewPrompt(
                new BasicName(name.DisplayText), new BasicDescription(L.LT("quest.deck.about")), Model.Clone(), new BasicImage(Model.ImageUrl.Value))));
        }
    }
}
