using vrk.engine.ui;

namespace vrk.core.ui.hud;

/// <summary>Stays at its edge or corner of the picture, wherever the camera of the <see cref="HUD"/> above it goes.</summary>
public sealed class HUDElement : Component
{
    [Authored]
    private Alignment anchor;

    private HUD? hud;

    [Authored]
    public bool LockToHUD { get; set; } = true;

    /// <summary>The depth that it had when it came: what it is given later would bring it nearer each time.</summary>
    internal float Depth { get; private set; }

    /// <summary>From (0, 0) at the lower left to (1, 1).</summary>
    internal Vector2 ViewportPoint => new(part(Alignment.Left, Alignment.Right), part(Alignment.Bottom, Alignment.Top));

    protected override void OnCreated()
    {
        Depth = Transform.LocalPosition.Z;
        hud = Object.GetComponentInParents<HUD>();
    }

    protected override void OnEnabled()
    {
        if (hud.Exists())
        {
            hud.AddElement(this);
        }
    }

    protected override void OnDisabled()
    {
        if (hud.Exists())
        {
            hud.RemoveElement(this);
        }
    }

    private float part(Alignment low, Alignment high) => anchor.HasFlag(low) ? 0 : anchor.HasFlag(high) ? 1 : 0.5f;
}
