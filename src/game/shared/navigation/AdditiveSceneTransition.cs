using System.Collections;
using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.navigation;

/// <summary>
/// Gets another screen ready beside the player's own. Whoever began this then decides whether the player goes there or it is
/// dropped unseen, at any time.
/// </summary>
/// <param name="toScene">The other screen.</param>
/// <param name="outroTransitionContext">The occasion whose animations end the old screen; without one it just goes.</param>
/// <param name="introTransitionContext">The occasion whose animations begin the new one; without one it is just there.</param>
public sealed class AdditiveSceneTransition(VtrScenes toScene, string outroTransitionContext = "", string introTransitionContext = "")
    : BaseSceneTransition(toScene)
{
    private bool cancelled;
    private bool confirmed;

    /// <summary>Whether it is still uncertain if the other screen can be had.</summary>
    public bool IsLoading { get; private set; } = true;

    public override bool IsInputLocked => confirmed;

    protected override bool hidesNavigation => true;

    protected override bool leavesScreen => false;

    /// <summary>Counts more than a confirmation, until the other screen is there.</summary>
    public void CancelTransition() => cancelled = true;

    public void ConfirmTransition() => confirmed = true;

    protected override IEnumerator executeSceneTransition()
    {
        var name = VtrScenesUtil.GetSceneNameForVtrScene(toScene);
        var asked = Loader.LoadSceneAsync(name, LoadMode.Additive).AsCommand();
        yield return asked;
        IsLoading = false;

        if (asked.Result is not { } load)
        {
            Log.Error($"Additive scene transition to {name} failed.");
            yield break;
        }

        load.Hold();

        while (!load.IsDone && !cancelled)
        {
            if (confirmed)
            {
                load.Confirm();
            }

            yield return null;
        }

        if (cancelled)
        {
            yield return drop(load);
        }
        else if (load.Scene is { } scene)
        {
            yield return confirm(scene);
        }
        else
        {
            Log.Error($"Additive scene transition to {name} failed.");
        }
    }

    private static IEnumerator drop(SceneLoad load)
    {
        load.Cancel();

        if (load.Scene is { } scene)
        {
            Engine.Current.Scenes.Unload(scene);
            yield return null;
        }
    }

    private static List<Canvas> canvasesOf(Scene scene)
    {
        var canvases = new List<Canvas>();

        foreach (var root in scene.Roots)
        {
            root.Object.GetComponentsInChildren(canvases);
        }

        return canvases;
    }

    private IEnumerator confirm(Scene scene)
    {
        var scenes = Engine.Current.Scenes;
        var old = scenes.Current;

        if (outroTransitionContext.Length > 0)
        {
            lockInput();
            yield return playOutro(old, scene);
            unlockInput();
        }

        scenes.Current = scene;
        hasArrived = true;

        if (introTransitionContext.Length > 0)
        {
            yield return play(introTransitionContext);
        }

        scenes.Unload(old);
        yield return null;
        CommandUtil.Execute(new FreeMemoryCommand(FreeMemoryCommand.FreeMemoryOptions.UnloadUnusedResources));
    }

    /// <summary>The new screen lies over the old one, which nobody would see end.</summary>
    private IEnumerator playOutro(Scene old, Scene scene)
    {
        var ending = canvasesOf(old);
        var rise = canvasesOf(scene).Select(static canvas => canvas.Order).DefaultIfEmpty().Max() + 1;
        ending.ForEach(canvas => canvas.Order += rise);
        yield return play(outroTransitionContext);
        ending.ForEach(canvas => canvas.Order -= rise);
    }
}
