using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>
/// A window into another world. The <see cref="Image"/> on its object shows what the window's camera sees, as large as its rectangle,
/// wherever that hangs or leans; players point, click and drag through it.
/// </summary>
public class VersionedViewport : Component, IVersionedModel
{
    private readonly VersionedViewportModel model = new();
    private ulong cachedVersion;

    /// <summary>Null shows nothing.</summary>
    [Authored]
    public VersionedViewportCamera? Camera
    {
        get => model.MousethroughCamera;
        set
        {
            var old = model.MousethroughCamera;

            if (old.Exists() && old != value)
            {
                old.Show(null, null);
            }

            model.MousethroughCamera = value;
        }
    }

    /// <inheritdoc cref="VersionedViewportModel.PixelsPerMeter"/>
    [Authored]
    public float PixelsPerMeter
    {
        get => model.PixelsPerMeter;
        set => model.PixelsPerMeter = value;
    }

    /// <summary>That of its rectangle.</summary>
    public Vector2 Size
    {
        get => rect.Size;
        set => rect.SetSize(value);
    }

    /// <summary>Another number when its size, its camera or how sharp it is has changed.</summary>
    public ulong Version
    {
        get
        {
            model.Size = Size;
            return model.Version;
        }
    }

    public Picture RenderTexture => model.RenderTexture;

    private RectTransform rect => (RectTransform)Transform;

    private Image pane => this.GetComponentOrThrow<Image>();

    protected override void OnFrame()
    {
        if (Version != cachedVersion)
        {
            cachedVersion = Version;
            show();
        }
    }

    protected override void OnEnabled() => show();

    /// <summary>Nobody sees what the camera sees, so it needn't draw.</summary>
    protected override void OnDisabled()
    {
        if (Camera.Exists())
        {
            Camera.Show(null, null);
        }
    }

    protected override void OnDestroyed() => model.Dispose();

    private void show()
    {
        if (Camera.Exists())
        {
            model.Size = Size;
            pane.Picture = RenderTexture;
            Camera.Show(this, pane);
        }
    }
}
