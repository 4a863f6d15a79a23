using System.Collections;
using vantrel.login.account;
using vantrel.prompts;
using vantrel.quests;
using vantrel.tips;

namespace vantrel.navigation;

/// <summary>Tells the player who comes to the home screen what is new. Whoever is led on meanwhile hears the rest the next time.</summary>
public sealed class PostLandingTransitionBehaviour : PostSceneTransitionBehaviour
{
    /// <summary>How long new quests can take, in seconds.</summary>
    private const float patience = 2;

    private static bool isHome => VtrScenesUtil.IsStayingAt(VtrScenes.Landing);

    public override IEnumerator OnTransitionFinished()
    {
        // A match that has only waited for the player to arrive leads them on first.
        yield return null;

        if (Finder.TryFind(out VantrelDailyQuests? quests))
        {
            yield return new While(() => quests.AwaitingUpdatedQuestData).InterruptAfter(patience);
        }

        if (isHome && quests.Exists() && quests.DisplayQuests)
        {
            quests.DisplayQuests = false;
            yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, new CurrentQuestsPrompt());
        }

        if (isHome && ShowRegistrationUpSellPrompt.IsWanted())
        {
            yield return new ShowRegistrationUpSellPrompt();
        }

        if (isHome)
        {
            TipProvider.RaiseIfAny(TipProvider.Player_Enters_Landing);
        }
    }
}
