using System.Collections;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.quests.views;

/// <summary>Opens the player's quests. New ones may be on their way.</summary>
public sealed class ShowQuestsButton : Component
{
    /// <summary>How long the server's answer can take, in seconds.</summary>
    private const float patience = 10;

    private StepTask? shown;

    /// <summary>Whoever presses again while they wait sees them once.</summary>
    public void Event_ShowQuests()
    {
        if (shown is not { IsEnded: false })
        {
            shown = CommandUtil.Execute(show());
        }
    }

    private static IEnumerator show()
    {
        var screen = VtrScenesUtil.GetCurrentVtrScene();
        yield return new While(static () => VantrelDailyQuests.Find().AwaitingUpdatedQuestData).InterruptAfter(patience);

        if (VtrScenesUtil.IsStayingAt(screen))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new CurrentQuestsPrompt());
        }
    }
}
