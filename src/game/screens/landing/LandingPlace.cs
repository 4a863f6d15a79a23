using vantrel.navigation;
using vantrel.runs;
using vrk.core.switchboard;
using vrk.engine.ui;

namespace vantrel.landing;

/// <summary>
/// One of the places to which the home screen leads. While the server keeps it closed it is there only for players in a run, who can still end that.
/// </summary>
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

    private BuyInData.Mode mode => EnumUtil.ParseOrDefault(sceneContext, BuyInData.Mode.None);

    private bool isInRun =>
        GameModeProvider.Find().GetStateForMode(BuyInData.TranslateToGameMode(mode)) is { State: not EventState.EventStatus.Initial };

    public void Enter() => CommandUtil.Execute(
        new EndorseSceneTransition().ThenMaybe(isInRun ? new GoToLanding(mode) : VtrScenesUtil.GetGoToSceneCommand(scene, sceneContext)));

    protected override void start() => Feature = ScreenFeature.Of(scene, sceneContext) ?? "";

    protected override void dirtyUpdate()
    {
        var isClosed = Feature.Length > 0 && Bulwarked && !isInRun;
        tile.SetActive(!isClosed);
        room.Ignore = isClosed;
    }
}
