using SkiaSharp;

namespace vrk.engine.sdl;

/// <summary>One way to bring pictures into the window.</summary>
internal abstract class PictureSurface : IDisposable
{
    /// <summary>What draws the pictures.</summary>
    public abstract string Device { get; }

    /// <summary>The memory of that device; 0 if it does not tell.</summary>
    public virtual int DeviceMegabytes => 0;

    /// <summary>Whether that is a graphics card, not the processor in its place.</summary>
    public virtual bool IsGraphicsCard => false;

    /// <summary>Whether it stopped working, so that another has to take its place.</summary>
    public abstract bool IsLost { get; }

    public abstract SKCanvas Begin(PixelSize size);

    public abstract SKImage Copy();

    public abstract void Present();

    public abstract void Dispose();
}
