namespace vrk.core.ui.fields;

/// <summary>Keeps the distance that its object had from another one when it began to follow it, on the axes that are on.</summary>
public sealed class FollowOffset : Component
{
    private Vector3 _initialOffset;
    private Transform? target;

    /// <summary>Null for nothing to follow.</summary>
    [Authored]
    public Transform? Target { get; set; }

    [Authored]
    public bool X { get; set; } = true;

    [Authored]
    public bool Y { get; set; } = true;

    [Authored]
    public bool Z { get; set; } = true;

    protected override void OnEnabled() => initialize();

    protected override void OnLateFrame()
    {
        initialize();

        if (target.Exists())
        {
            var now = Transform.Position;
            var wanted = target.Position + _initialOffset;
            Transform.Position = new Vector3(X ? wanted.X : now.X, Y ? wanted.Y : now.Y, Z ? wanted.Z : now.Z);
        }
    }

    private void initialize()
    {
        if (target == Target)
        {
            return;
        }

        target = Target;

        if (target.Exists())
        {
            _initialOffset = Transform.Position - target.Position;
        }
    }
}
