using System.Collections;
using vantrel.login.account;
using vantrel.prompts;
using vantrel.quests;
using vantrel.tips;

namespace vantrel.navigation;

/// <summary>Tells the player who comes to the home screen what is new.</summary>
public sealed class PostLandingTransitionBehaviour : PostSceneTransitionBehaviour
{
    /// <summary>How long new quests can take, in seconds.</summary>
    private const float patience = 2;

    public override IEnumerator OnTransitionFinished()
    {
        if (Finder.TryFind(out VantrelDailyQuests? quests))
        {
            yield return new While(() => quests.AwaitingUpdatedQuestData).InterruptAfter(patience);
        }

        if (quests.Exists() && quests.DisplayQuests)
        {
            quests.DisplayQuests = false;
            yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, new CurrentQuestsPrompt());
        }

        if (ShowRegistrationUpSellPrompt.IsWanted())
        {
            yield return new ShowRegistrationUpSellPrompt();
        }

        TipProvider.RaiseIfAny(TipProvider.Player_Enters_Landing);
    }
}
