using System.Collections;
using vantrel.match.end;
using vantrel.match.state;
using vantrel.navigation;

namespace vantrel.campaigns.road;

/// <summary>Leads players out of a match that introduces them, and past all others of that kind.</summary>
public sealed class SkipIntroductionInMatch : Component
{
    [Authored]
    private SceneObject button = null!;

    public void GiveUpAndSkip() => CommandUtil.Execute(skip().AsCommand());

    protected override void OnStarted() =>
        button.SetActive(Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns is { InTutorial: true, InTutorialMatch: true });

    private static IEnumerator skip()
    {
        // Who knows such games has lost nothing here.
        var match = Finder.FindOrThrow<CurrentMatch>();
        match.PlayedGameEndAnimation = true;
        match.Settings.ShowDefeatScreen = false;
        yield return new ResignGameCommand();
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.AdvancedCampaign || mutex.Transitioning)
        {
            // Something else has led them elsewhere.
            if (VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Landing or VtrScenes.Login)
            {
                yield break;
            }

            yield return null;
        }

        yield return new SkipTutorialCommand();
    }
}
