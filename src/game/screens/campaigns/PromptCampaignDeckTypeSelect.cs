using System.Collections;
using vantrel.prompts;

namespace vantrel.campaigns;

/// <summary>Asks the player whose deck they want to play with, and leads them into the match.</summary>
public sealed class PromptCampaignDeckTypeSelect(DataComposition nodeData) : Command
{
    protected override IEnumerator execute()
    {
        var question = new BinaryPrompt("campaign.decktypeselect.title", "campaign.decktypeselect.premade", "campaign.decktypeselect.custom");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);
        CommandUtil.Execute(new PlayAdvancedCampaignGame(nodeData, forceDeckSelect: !question.Result));
    }
}
