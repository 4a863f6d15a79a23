using System.Collections;
using vantrel.animation;
using vrk.core.loader;

namespace vantrel.navigation;

/// <summary>
/// Gets the next screen ready while the old one ends. It takes over once whoever began this says so; until then it can be dropped, and
/// the old one comes back.
/// </summary>
/// <param name="toScene">The other screen.</param>
/// <param name="outroTransitionContext">The occasion whose animations end the old screen; that of every change if empty.</param>
/// <param name="introTransitionContext">The occasion whose animations begin the new one; that of every change if empty.</param>
/// <param name="autoPerformPostTransitionBehaviours">Whether the new screen's <see cref="PostSceneTransitionBehaviour"/>s run in the end.</param>
public sealed class AsyncSceneTransition(
    VtrScenes toScene, string outroTransitionContext = "", string introTransitionContext = "", bool autoPerformPostTransitionBehaviours = true)
    : BaseSceneTransition(toScene, autoPerformPostTransitionBehaviours)
{
    private bool cancelled;
    private bool confirmed;

    public override bool IsInputLocked => false;

    protected override bool hidesNavigation => true;

    /// <summary>Counts more than a confirmation, until the other screen is there.</summary>
    public void CancelTransition() => cancelled = true;

    public void ConfirmTransition() => confirmed = true;

    protected override IEnumerator executeSceneTransition()
    {
        var name = VtrScenesUtil.GetSceneNameForVtrScene(toScene);
        var asked = Loader.LoadSceneAsync(name, LoadMode.Single).AsCommand();
        yield return asked;

        if (asked.Result is not { } load)
        {
            Log.Error($"Additive scene transition to {name} failed.");
            yield break;
        }

        load.Hold();
        var outro = play(outroTransitionContext.Length > 0 ? outroTransitionContext : PlayContextualBlockingAnimations.GenericOutroContext);
        CommandUtil.Execute(outro);

        while (!load.IsDone && !cancelled)
        {
            if (confirmed && outro.Completed)
            {
                load.Confirm();
            }

            yield return null;
        }

        load.Cancel();
        hasArrived = load.Scene is not null;
        yield return play(introTransitionContext.Length > 0 ? introTransitionContext : PlayContextualBlockingAnimations.GenericIntroContext);
    }
}
