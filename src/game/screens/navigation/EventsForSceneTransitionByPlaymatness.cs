using System.Collections;

namespace vantrel.navigation;

/// <summary>Tells whether the player has arrived in a match.</summary>
public sealed class EventsForSceneTransitionByPlaymatness : PostSceneTransitionBehaviour
{
    [Authored("onEnteredScene")]
    private SceneEvent<bool> onEnteredScene { get; } = new();

    public override IEnumerator OnTransitionFinished()
    {
        onEnteredScene.Invoke(VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat);
        yield break;
    }
}
