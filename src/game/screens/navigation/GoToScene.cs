namespace vantrel.navigation;

/// <summary>Lets buttons lead to screens, if the present one may be left.</summary>
public sealed class GoToScene : Component
{
    /// <summary>An unknown name leads nowhere.</summary>
    public void Go(string sceneName) =>
        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new SceneTransition(VtrScenesUtil.GetVtrSceneBySceneName(sceneName))));
}
