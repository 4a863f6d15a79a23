using System.Collections;
using vantrel.prompts;

namespace vantrel.campaigns;

/// <summary>Asks the player whose deck they want to play with, and leads them into the match. Who closes the question stays.</summary>
public sealed class PromptCampaignDeckTypeSelect(DataComposition nodeData) : Command
{
    protected override IEnumerator execute()
    {
        var question = new CancellableBinaryPrompt("campaign.decktypeselect.title", "campaign.decktypeselect.premade", "campaign.decktypeselect.custom");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result is { } choice)
        {
            CommandUtil.Execute(new PlayAdvancedCampaignGame(nodeData, forceDeckSelect: !choice));
        }
    }
}
