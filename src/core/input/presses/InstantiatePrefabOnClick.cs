namespace vrk.core.input.presses;

/// <summary>Puts a copy of its template where the player clicks on its object. The copy sees to its own end.</summary>
public sealed class InstantiatePrefabOnClick : Component
{
    [Authored]
    private SceneObject prefab = null!;

    /// <summary>Whether it comes as soon as the press begins.</summary>
    [Authored]
    private bool onDown;

    protected override void OnStarted()
    {
        if (onDown)
        {
            Transform.AddListener<DownEvent>(make);
        }
        else
        {
            Transform.AddListener<ClickedEvent>(make);
        }
    }

    protected override void OnDestroyed()
    {
        Transform.RemoveListener<DownEvent>(make);
        Transform.RemoveListener<ClickedEvent>(make);
    }

    private void make(TransformPressEvent raised)
    {
        if (raised.Press.Down.Hit is { } hit)
        {
            prefab.Copy().Transform.Position = hit.Hit.WorldPoint;
        }
    }
}
