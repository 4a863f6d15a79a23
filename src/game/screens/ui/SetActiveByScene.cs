using vantrel.navigation;

namespace vantrel.ui;

/// <summary>Shows objects that stay from screen to screen on some of them only, or on all others.</summary>
public sealed class SetActiveByScene : Component
{
    [Authored]
    private Modes mode;

    [Authored]
    private string[] sceneNames = [];

    [Authored]
    private SceneObject?[] objects = [];

    public enum Modes
    {
        /// <summary>They show in the named scenes.</summary>
        Activate = 0,

        /// <summary>They show in all others.</summary>
        Deactivate = 1,
    }

    protected override void OnStarted() => update();

    protected override void OnEnabled() => Engine.Current.Scenes.Loaded += update;

    protected override void OnDisabled() => Engine.Current.Scenes.Loaded -= update;

    private void update(Scene loaded, LoadMode how) => update();

    private void update()
    {
        var current = VtrScenesUtil.GetCurrentVtrScene();
        var isNamed = Array.Exists(sceneNames, name => EnumUtil.ParseOrDefault<VtrScenes>(name) == current);

        foreach (var other in objects)
        {
            if (!other.Exists())
            {
                Log.Error($"Serialized object is missing from {GetType().Name} on {Name}", this);
            }
            else if (other.ActiveSelf != (isNamed == (mode == Modes.Activate)))
            {
                other.SetActive(!other.ActiveSelf);
            }
        }
    }
}
