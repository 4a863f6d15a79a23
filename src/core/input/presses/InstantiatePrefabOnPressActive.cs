namespace vrk.core.input.presses;

/// <summary>Leaves copies of its template under everything that is pressed on its object, one in each frame. They see to their own end.</summary>
public sealed class InstantiatePrefabOnPressActive : Component
{
    [Authored]
    private SceneObject prefab = null!;

    private InputManager input = null!;

    protected override void OnStarted() => input = InputManager.Find();

    protected override void OnFrame()
    {
        foreach (var press in input.Presses)
        {
            if (press.Current.Hit is { } hit && hit.Hit.Object == Object)
            {
                prefab.Copy().Transform.Position = hit.Hit.WorldPoint;
            }
        }
    }
}
