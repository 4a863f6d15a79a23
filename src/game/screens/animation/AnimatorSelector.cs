/*
 * Chooses the animator's controller once, when the component starts: the entry whose scene name
 * parses to the current scene wins, and the default steps in, with a warning, when none does.
 */
using vantrel.navigation;
using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>Gives the animator on its object another controller on some screens.</summary>
public sealed class AnimatorSelector : Component
{
    [Authored]
    private List<SceneAnimator> sceneAnimators = [];

    [Authored]
    private AnimatorController? defaultAnimator;

    protected override void OnStarted()
    {
        var current = VtrScenesUtil.GetCurrentVtrScene();
        // Throws if two entries name the current scene, so a scene may be listed only once.
        var found = sceneAnimators.SingleOrDefault(entry => EnumUtil.ParseOrDefault<VtrScenes>(entry.SceneName) == current);

        if (found is null)
        {
            Log.Warning($"Could not find animator for {Name} in scene {current}, using default.", this);
        }

        this.GetComponentOrThrow<Animator>().Controller = found is null ? defaultAnimator : found.RuntimeAnimator;
    }

    public sealed class SceneAnimator
    {
        [Authored]
        public string SceneName = "";

        [Authored]
        public AnimatorController? RuntimeAnimator;
    }
}
