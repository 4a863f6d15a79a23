using vrk.engine.drawing;

namespace vrk.core.ui.hud;

/// <summary>Keeps <see cref="HUDElement"/>s below it at the edges and corners of what the camera on its object shows.</summary>
public sealed class HUD : Component
{
    /// <summary>How far behind the near plane they are, if they don't keep a depth of their own.</summary>
    [Authored]
    private float localZ;

    [Authored]
    private bool useLocalZ = true;

    private readonly List<HUDElement> elements = [];
    private Camera camera = null!;

    public void AddElement(HUDElement element)
    {
        if (!elements.Contains(element))
        {
            elements.Add(element);
        }
    }

    public void RemoveElement(HUDElement element) => elements.Remove(element);

    protected override void OnCreated() => camera = this.GetComponentOrThrow<Camera>();

    /// <summary>Late, when the camera is where it will be seen from.</summary>
    protected override void OnLateFrame()
    {
        foreach (var element in elements)
        {
            if (element.LockToHUD)
            {
                var place = camera.ViewportToWorld(new Vector3(element.ViewportPoint, camera.Near + (useLocalZ ? localZ : element.Depth)));

                if (element.Transform.Position != place)
                {
                    element.Transform.Position = place;
                }
            }
        }
    }
}
