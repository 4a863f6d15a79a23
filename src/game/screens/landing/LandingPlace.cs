using vantrel.navigation;
using vrk.core.switchboard;
using vrk.engine.ui;

namespace vantrel.landing;

/// <summary>One of the places to which the home screen leads. Nothing of it is there until its feature is open.</summary>
public sealed class LandingPlace : FeatureBehaviour
{
    [Authored]
    private VtrScenes scene = VtrScenes.NONE;

    /// <summary>What the player finds there; for the home screen itself, the way to play that it shows then.</summary>
    [Authored]
    private string sceneContext = "";

    [Authored]
    private SceneObject tile = null!;

    [Authored]
    private LayoutItem room = null!;

    public void Enter() =>
        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(VtrScenesUtil.GetGoToSceneCommand(scene, sceneContext)));

    protected override void dirtyUpdate()
    {
        tile.SetActive(!Bulwarked);
        room.Ignore = Bulwarked;
    }
}
