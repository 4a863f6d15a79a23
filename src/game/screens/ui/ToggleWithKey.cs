namespace vantrel.ui;

/// <summary>Shows and hides an object whenever a key is let go.</summary>
public sealed class ToggleWithKey : Component
{
    [Authored]
    public Key Key { get; set; } = Key.Escape;

    [Authored]
    public SceneObject Target { get; set; } = null!;

    protected override void OnFrame()
    {
        if (Engine.Current.Input.Keyboard.WentUp(Key))
        {
            Target.SetActive(!Target.ActiveSelf);
        }
    }
}
