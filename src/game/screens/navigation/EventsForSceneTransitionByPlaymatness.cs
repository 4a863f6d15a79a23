namespace vantrel.navigation;

/// <summary>Tells whether the player is in a match each time that they come to another screen, whatever has led them there.</summary>
public sealed class EventsForSceneTransitionByPlaymatness : Component
{
    [Authored("onEnteredScene")]
    private SceneEvent<bool> onEnteredScene { get; } = new();

    protected override void OnEnabled() => Engine.Current.Scenes.CurrentChanged += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.CurrentChanged -= follow;

    private void follow(Scene before, Scene now) => onEnteredScene.Invoke(VtrScenesUtil.GetVtrSceneBySceneName(now.Name) == VtrScenes.Playmat);
}
