using vantrel.navigation;

namespace vantrel.prompts;

/// <summary>Has the prompter beside it keep its questions for later while the player is on screens where they would disturb.</summary>
public sealed class DisableGlobalNavPrompterOnSceneLoad : Component
{
    [Authored]
    private List<VtrScenes> disablePrompterScenes = [];

    protected override void OnCreated()
    {
        Engine.Current.Scenes.CurrentChanged += follow;
        adjust();
    }

    protected override void OnDestroyed() => Engine.Current.Scenes.CurrentChanged -= follow;

    private void follow(Scene before, Scene now) => adjust();

    private void adjust() =>
        this.GetComponentOrThrow<VantrelPrompter>().IsHeldBack = disablePrompterScenes.Contains(VtrScenesUtil.GetCurrentVtrScene());
}
