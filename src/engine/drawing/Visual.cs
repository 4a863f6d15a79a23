using SkiaSharp;
using vrk.engine.ui;

namespace vrk.engine.drawing;

/// <summary>
/// A flat piece that is drawn itself: a picture, a shape, a text, a line. Subclasses draw with x to the right and y
/// downwards from the upper left corner of <see cref="Drawn.Area"/>.
/// </summary>
public abstract class Visual : Drawn
{
    private Color tint = Color.White;
    private Material? material;
    private float fill = 1;
    private FillWay fillWay;

    /// <summary>What a control lays over the piece's colours in its present state.</summary>
    internal StyledPiece? Styled;

    /// <summary>What its material made of it, if that is worth keeping.</summary>
    private EffectPicture? effectPicture;

    private AskewPicture? askewPicture;

    /// <summary>Multiplies with the piece's own colours.</summary>
    [Authored]
    public Color Tint
    {
        get => tint;
        set => Change(ref tint, value);
    }

    /// <summary>The effect that the piece is drawn through; shared with whoever else uses it. Null draws it plainly.</summary>
    [Authored]
    public Material? Material
    {
        get => material;
        set
        {
            var old = material;

            // A copied piece gets what its original has to itself.
            value = value is { Owner: { } owner } && owner != this ? value.CopyFor(this) : value;

            if (Change(ref material, value) && ActiveAndEnabled)
            {
                old?.Leave(this);
                value?.Join(this);
            }
        }
    }

    /// <summary>A material of this piece alone, copied from the shared one when it is first asked for.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (material?.Owner is null)
            {
                Material = (material ?? new Material()).CopyFor(this);
            }

            return material!;
        }
    }

    /// <summary>How strong the effect is on this piece, for animations. Setting it gives the piece a material of its own.</summary>
    public float EffectAmount
    {
        get => material?.Amount ?? 0;
        set => OwnMaterial.Amount = value;
    }

    /// <summary>How much of the piece shows, from 0 to 1, for bars and clocks.</summary>
    [Authored]
    public float Fill
    {
        get => fill;
        set => Change(ref fill, value);
    }

    [Authored]
    public FillWay FillWay
    {
        get => fillWay;
        set => Change(ref fillWay, value);
    }

    /// <summary>Whether pointers meet this piece.</summary>
    [Authored]
    public bool IsTarget { get; set; }

    /// <summary>How far the piece reaches over its area on every side, with a shadow or a glow.</summary>
    public virtual float Bleed => 0;

    /// <summary>All that the piece may cover, as it is drawn: from the upper left corner of its area, with y downwards.</summary>
    internal SKRect Bounds => Area is var area ? new SKRect(-Bleed, -Bleed, area.Width + Bleed, area.Height + Bleed) : default;

    /// <summary>Null for pieces whose looks are not their own: they have to know when they are seen.</summary>
    internal virtual EffectPicture? EffectPicture => effectPicture ??= new EffectPicture(this);

    /// <summary>For whatever draws the piece as a picture.</summary>
    internal AskewPicture AskewPicture => askewPicture ??= new AskewPicture(Object.Game);

    /// <summary>Whether all of it lies in the plane in which z is 0.</summary>
    internal virtual bool IsFlat => true;

    /// <summary>How round the piece's corners are.</summary>
    internal virtual float Corner => 0;

    /// <summary>The tint to paint with. It differs from <see cref="Tint"/> while a control shows its state by it.</summary>
    protected Color ShownTint => Styled?.Now.Tint ?? tint;

    /// <summary>The piece's colours without those of any state.</summary>
    internal virtual PieceColors OwnColors => new(tint, default, default, default, default);

    protected internal abstract void Paint(Painter painter, Vector2 size);

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (on)
        {
            material?.Join(this);
        }
        else
        {
            material?.Leave(this);
            effectPicture?.Dispose();
            askewPicture?.Dispose();
            (effectPicture, askewPicture) = (null, null);
        }
    }
}
