using System.Collections;
using vantrel.animation;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.application;
using vrk.core.input.modules;
using vrk.core.loader;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>
/// Replaces the screen by another one. If that can't be had, the player stays where they are and reads why; from a screen on which nothing else
/// leads on, such as their rewards, they get to the landing screen.
/// </summary>
public sealed class SceneTransition : BaseSceneTransition
{
    private readonly string outroTransitionContext;
    private readonly string introTransitionContext;

    /// <param name="scene">The other screen.</param>
    /// <param name="outroTransitionContext">The occasion whose animations end the old screen; that of every change if empty.</param>
    /// <param name="introTransitionContext">The occasion whose animations begin the new one; that of every change if empty.</param>
    public SceneTransition(VtrScenes scene, string outroTransitionContext = "", string introTransitionContext = "")
        : base(scene)
    {
        this.outroTransitionContext = outroTransitionContext;
        this.introTransitionContext = introTransitionContext;

        if (scene == VtrScenes.Playmat)
        {
            Log.Error("Non-additive SceneTransition to Playmat!");
        }
    }

    public override bool IsInputLocked => true;

    /// <summary>Whether the old screen ends with an animation.</summary>
    public bool ShowOutro =>
        toScene == VtrScenes.Playmat
        || fromScene == VtrScenes.Playmat
        || sceneHasCurtainBackground(toScene)
        || sceneHasCurtainLikeBackground(toScene)
        || sceneHasCurtainLikeBackground(fromScene)
        || (showCurtainsForLowSpecMobile(toScene) && !sceneHasCurtainBackground(fromScene));

    protected override bool hidesNavigation => ShowOutro;

    private bool showIntro =>
        toScene == VtrScenes.MatchQueue
        || (!sceneHasCurtainBackground(toScene) && (ShowOutro || sceneHasCurtainBackground(fromScene)));

    public override string ToString() => $"[SceneTransition: toScene={toScene}]";

    /// <summary>Whoever is led to a screen that the server has closed meanwhile, as after a match, comes home instead and reads why.</summary>
    protected override IEnumerator execute()
    {
        if (ScreenFeature.IsClosedAsItIs(toScene))
        {
            yield return new GoToLanding();
            CommandUtil.Execute(ScreenFeature.TellClosed());
            yield break;
        }

        foreach (var step in base.execute())
        {
            yield return step;
        }
    }

    protected override IEnumerator executeOutro()
    {
        lockInput();

        if (ShowOutro)
        {
            yield return play(outroTransitionContext, new PlayGenericOutroAnimation());
        }

        if (fromScene == VtrScenes.Playmat)
        {
            yield return load(VtrScenes.Curtain);
        }
    }

    protected override IEnumerator executeSceneTransition()
    {
        hasArrived = false;
        yield return load(toScene);

        if (hasArrived)
        {
            yield break;
        }

        if (VtrScenesUtil.IsPassedThrough(VtrScenesUtil.GetCurrentVtrScene()))
        {
            yield return load(VtrScenes.Landing);
        }

        CommandUtil.Execute(new DisplayVantrelPrompt(
            VantrelModalScope.Session, new OkPrompt("bundleloader.error.desc.general", "dialog.error.title")));
    }

    protected override IEnumerator executeIntro()
    {
        // A screen that the player could not leave comes back.
        if (hasArrived ? showIntro : ShowOutro)
        {
            yield return play(hasArrived ? introTransitionContext : "", new PlayGenericIntroAnimation());
        }

        if (VtrScenesUtil.IsPassedThrough(fromScene) && !VtrScenesUtil.IsPassedThrough(toScene))
        {
            EventSystem.Current.NoteArrival();
        }
    }

    private static bool sceneHasCurtainBackground(VtrScenes scene) =>
        scene is VtrScenes.CardChanges or VtrScenes.QuestProgression or VtrScenes.Reconnect or VtrScenes.Rewards;

    private static bool sceneHasCurtainLikeBackground(VtrScenes scene) =>
        scene is VtrScenes.AdvancedCampaign or VtrScenes.Events or VtrScenes.Tournaments;

    private static bool showCurtainsForLowSpecMobile(VtrScenes scene) =>
        scene is VtrScenes.DeckBuilderDeckSelect or VtrScenes.PackOpening or VtrScenes.Profile or VtrScenes.Store
        && VRKApplication.isMobilePlatform
        && VantrelQualityUtil.IsLowQuality;

    /// <param name="context">The occasion; that of every change if empty.</param>
    private static Command play(string context, PlayContextualBlockingAnimations ofEveryChange) =>
        context.Length > 0 ? play(context) : ofEveryChange.WithBlockingInputContext();

    private IEnumerator load(VtrScenes scene)
    {
        var asked = Loader.LoadSceneAsync(VtrScenesUtil.GetSceneNameForVtrScene(scene), LoadMode.Single).AsCommand();
        yield return asked;
        yield return asked.Result;
        hasArrived = asked.Result is { Scene: not null };
    }
}
