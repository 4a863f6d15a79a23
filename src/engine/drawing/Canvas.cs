namespace vrk.engine.drawing;

public enum CanvasSpace
{
    /// <summary>Over everything that cameras show. One unit of the world is one pixel, from the lower left corner.</summary>
    Screen,

    /// <summary>A flat thing among others in the world, sorted as a whole.</summary>
    World,
}

/// <summary>
/// The root of a tree of flat pieces that are drawn in tree order. One on the screen fills it and is as high as its
/// reference height, whatever the window's size: its contents grow and shrink with the window. Where the window is narrower than
/// screens are made for, they shrink further and have more height instead. One that is switched off hides its tree.
/// </summary>
public sealed class Canvas : Drawn
{
    /// <summary>Width to height of the narrowest window that screens are made for.</summary>
    private const float leastAspect = 16 / 9f;

    private CanvasSpace space;
    private float referenceHeight = 1080;
    private float leastScale;

    [Authored]
    public CanvasSpace Space
    {
        get => space;
        set
        {
            if (Change(ref space, value))
            {
                Fit();
            }
        }
    }

    [Authored]
    public float ReferenceHeight
    {
        get => referenceHeight;
        set
        {
            if (Change(ref referenceHeight, value))
            {
                Fit();
            }
        }
    }

    /// <summary>
    /// How many pixels a unit has at least. In small windows, what lies on it then takes more of the room instead of getting too small to
    /// read.
    /// </summary>
    [Authored]
    public float LeastScale
    {
        get => leastScale;
        set
        {
            if (Change(ref leastScale, value))
            {
                Fit();
            }
        }
    }

    /// <summary>Pixels per unit.</summary>
    public float Scale => Space == CanvasSpace.Screen ? Transform.LocalScale.X : 1;

    /// <summary>Whether a thing lies in a canvas that is switched off.</summary>
    internal static bool Hides(Transform thing)
    {
        for (var node = thing; node.Exists(); node = node.Parent)
        {
            if (node.Object.Look is { IsHidden: true })
            {
                return true;
            }
        }

        return false;
    }

    protected internal override void OnCreated() => (Object.Look ??= new Look()).Canvas = this;

    protected internal override void OnDestroyed() => Object.Look!.Canvas = null;

    internal override void Switched(bool on)
    {
        base.Switched(on);
        Fit();
    }

    /// <summary>Takes the size of the screen.</summary>
    internal void Fit()
    {
        if (Space != CanvasSpace.Screen || Owner is not { ActiveInHierarchy: true } owner || Transform is not RectTransform rect)
        {
            return;
        }

        var screen = owner.Game.Drawing.ScreenSize;
        var scale = MathF.Max(leastScale, MathF.Min(screen.Y, screen.X / leastAspect) / referenceHeight);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = screen / scale;
        rect.LocalScale = new Vector3(scale, scale, 1);
        rect.Position = new Vector3(screen / 2, 0);
    }
}
