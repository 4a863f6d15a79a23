using vantrel.navigation;
using vrk.core.switchboard;
using vrk.engine.ui;

namespace vantrel.landing;

/// <summary>One of the places to which the home screen leads. Nothing of it is there while the server keeps it closed.</summary>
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

    protected override void start() => Feature = ScreenFeature.Of(scene, sceneContext) ?? "";

    protected override void dirtyUpdate()
    {
        var isClosed = Feature.Length > 0 && Bulwarked;
        tile.SetActive(!isClosed);
        room.Ignore = isClosed;
    }
}
