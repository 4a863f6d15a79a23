namespace vantrel.match.effects;

/// <summary>Ends an effect when one of some keys is let go.</summary>
public sealed class DestroyFromInput : Component
{
    [Authored]
    private Key[] validInputs = [];

    [Authored]
    private SceneObject target = null!;

    protected override void OnFrame()
    {
        if (target.Exists() && Array.Exists(validInputs, static key => Engine.Current.Input.Keyboard.WentUp(key)))
        {
            DetachOnDestroy.RunDestroy(Object);
            target.Destroy();
        }
    }
}
