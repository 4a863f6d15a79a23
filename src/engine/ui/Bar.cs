namespace vrk.engine.ui;

/// <summary>A control with a handle that moves along a bar: by dragging, by a press beside it, or by keys.</summary>
public abstract class Bar : Selectable, IBeforeDragHandler, IDragHandler
{
    private BarDirection direction;
    private float value;

    /// <summary>How far from its beginning the handle was taken, as a part of the bar.</summary>
    private float grip;

    private protected Bar()
    {
    }

    [Authored]
    public BarDirection Direction
    {
        get => direction;
        set
        {
            direction = value;
            Place();
        }
    }

    /// <summary>Moves along its parent.</summary>
    [Authored]
    public RectTransform? Handle { get; set; }

    [Authored]
    public float Value
    {
        get => value;
        set => Set(value, isQuiet: false);
    }

    [Authored]
    public SceneEvent<float> OnChanged { get; } = new();

    /// <summary>How much of the way is done, from 0 to 1.</summary>
    public abstract float Part { get; set; }

    /// <summary>The length of the handle as a part of the bar. 0 for one that keeps its own size and stands on a point.</summary>
    private protected virtual float HandleSize => 0;

    /// <summary>What the handle moves along.</summary>
    private protected virtual RectTransform? Track => Handle.Exists() ? Handle.Parent as RectTransform : null;

    /// <summary>The part of the way that a key goes.</summary>
    private protected abstract float KeyStep { get; }

    public void SetQuietly(float value) => Set(value, isQuiet: true);

    /// <summary>A handle follows at once.</summary>
    public void HandleBeforeDrag(PointerEvent pointer) => pointer.HasDragThreshold = false;

    public void HandleDrag(PointerEvent pointer)
    {
        if (IsPressed && IsInteractable() && findPlace(pointer, out var place))
        {
            moveTo(place - grip);
        }
    }

    internal override void Switched(bool on)
    {
        value = on ? Fit(value) : value;
        base.Switched(on);

        if (on)
        {
            Place();
        }
    }

    /// <summary>The nearest value that the bar can have.</summary>
    private protected abstract float Fit(float wanted);

    private protected void Set(float wanted, bool isQuiet)
    {
        // While it is being built, the limits may come after the value.
        var next = IsPlaced ? Fit(wanted) : wanted;

        if (next == value || float.IsNaN(next))
        {
            return;
        }

        value = next;
        Place();

        if (!isQuiet && IsPlaced)
        {
            OnChanged.Invoke(value);
        }
    }

    private protected override void TakeDown(PointerEvent pointer)
    {
        if (!IsInteractable() || !findPlace(pointer, out var place))
        {
            return;
        }

        // Taken by its handle it doesn't jump; beside it, the middle of the handle comes to the pointer.
        var isOnHandle = Handle.Exists() && ScreenPoints.Contains(Handle, pointer.Position, pointer.PressCamera);
        grip = isOnHandle ? place - (Part * (1 - HandleSize)) : HandleSize / 2;
        moveTo(place - grip);
    }

    /// <summary>At its end keys lead on, to what lies beyond.</summary>
    private protected override bool TakeMove(MoveEvent move)
    {
        var (sign, before) = (direction.SignOf(move.Direction), value);
        Part += sign * KeyStep;
        return sign != 0 && value != before;
    }

    /// <summary>Shows the value.</summary>
    private protected virtual void Place()
    {
        if (IsPlaced && Handle.Exists())
        {
            var start = Part * (1 - HandleSize);
            direction.Cover(Handle, start, start + HandleSize);
        }
    }

    private void moveTo(float start) => Part = HandleSize < 1 ? start / (1 - HandleSize) : 0;

    private bool findPlace(PointerEvent pointer, out float place)
    {
        place = 0;
        var track = Track;

        if (!track.Exists() || !ScreenPoints.TryFind(track, pointer.Position, pointer.PressCamera, out var local))
        {
            return false;
        }

        place = direction.PartAt(track, local);
        return true;
    }
}
