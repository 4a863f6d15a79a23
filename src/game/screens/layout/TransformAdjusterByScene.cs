using vantrel.match.state;
using vantrel.navigation;

namespace vantrel.layout;

/// <summary>Moves what stays from screen to screen out of the way on some of them. On a canvas, positions count from the anchor and upwards.</summary>
public sealed class TransformAdjusterByScene : Component
{
    [Authored]
    private Vector3 defaultPosition;

    [Authored]
    private List<SceneTransformAdjustment> sceneAdjustments = [];

    /// <summary>In place of the scene's while the player sees how a match has ended.</summary>
    [Authored]
    private Vector3? matchEndPosition;

    private Vector3 scenePosition;
    private bool isMatchEnding;

    protected override void OnEnabled() => Engine.Current.Scenes.Loaded += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.Loaded -= follow;

    protected override void OnFrame()
    {
        if (matchEndPosition is not null && CurrentMatch.Instance is var match && match.Exists() && match.EndAnimating != isMatchEnding)
        {
            isMatchEnding = !isMatchEnding;
            move();
        }
    }

    private void follow(Scene scene, LoadMode mode)
    {
        var loaded = VtrScenesUtil.GetVtrSceneBySceneName(scene.Name);
        scenePosition = sceneAdjustments.Find(adjustment => adjustment.Scene == loaded)?.Position ?? defaultPosition;
        move();
    }

    private void move()
    {
        var position = isMatchEnding ? matchEndPosition!.Value : scenePosition;

        if (Transform is RectTransform rect)
        {
            rect.AnchoredPosition = position.AsVector2();
        }
        else
        {
            Transform.Position = position;
        }
    }
}

public sealed class SceneTransformAdjustment
{
    [Authored]
    public VtrScenes Scene { get; private set; }

    [Authored]
    public Vector3 Position { get; private set; }
}
