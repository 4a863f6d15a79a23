using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.guidance.commands;
using vantrel.match.selection.input;
using vantrel.prompts;
using vrk.core.match;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.tips;

/// <summary>
/// Lifts a card of the player's hand to the middle, beside what is new on it, until they press something. What they had begun to choose is
/// taken back.
/// </summary>
public sealed class MozTipScreenTakeoverCommand(EntityComponent card) : Command
{
    protected override IEnumerator execute()
    {
        var prompt = new MozTipPrompt(card.Composition!);

        try
        {
            PlaymatSelections.CancelToStart();
            tell(PlaymatActionCodes.DykMozShown);
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, prompt));
            yield return Pause.Seconds(0.3f);
            yield return new WaitForMouseCommand((int)VantrelModalScope.Session);
            tell(PlaymatActionCodes.DykMozDismissed);
        }
        finally
        {
            prompt.Dismiss();
        }
    }

    private void tell(PlaymatActionCodes action)
    {
        if (card.GetAttribute(VantrelAttributes.ArchID).Value is { } archetype)
        {
            SendGameMessage(action, archetype);
        }
    }
}
