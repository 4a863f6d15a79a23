/*
 * Binds a Skia drawing context to the OpenGL context of an SDL window, so that pictures are drawn
 * straight into the window's own framebuffer. A frame starts with Begin, which hands out the
 * canvas and rebuilds the surface when the size has changed, and ends with Present. Copy reads
 * back what has been drawn, and needs a Begin before it. IsLost tells when the context can no
 * longer be used, and Dispose then releases things differently.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.sdl;

/// <summary>Draws on the graphics card.</summary>
internal sealed unsafe class GlSurface : PictureSurface
{
    private const uint rgba8 = 0x8058;
    private const uint renderer = 0x1F01;
    private const uint memoryKilobytes = 0x9047;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private readonly delegate* unmanaged<uint> getResetStatus;
    private readonly GRContext skia;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;
    private bool failed;

    /// <summary>Throws where the system has no usable graphics card, nor a stand-in for one.</summary>
    public GlSurface(SDL_Window* window)
    {
        this.window = window;
        context = SDL_GL_CreateContext(window);

        if (context == null)
        {
            throw new SdlException("No connection to the graphics card");
        }

        try
        {
            // Skia takes any address that begins so for a sign of another system than the one that SDL chose.
            using var gl = GRGlInterface.Create(static name =>
                name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            skia = GRContext.CreateGl(gl) ?? throw new InvalidOperationException("The graphics card lacks what drawing needs.");
        }
        catch
        {
            // No caller can dispose an object whose constructor threw, so the context has to go
            // here.
            SDL_GL_DestroyContext(context);
            throw;
        }

        SDL_GL_SetSwapInterval(1);
        // Stays null where the driver does not offer the function; IsLost then goes without it.
        getResetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus"u8);
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        Device = Marshal.PtrToStringUTF8(getString(renderer)) ?? "";

        if (SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info"u8))
        {
            int kilobytes;
            ((delegate* unmanaged<uint, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv"u8))(memoryKilobytes, &kilobytes);
            // Without the extension this stays 0. With it, 8388608 kilobytes give 8192.
            DeviceMegabytes = kilobytes / 1024;
        }
    }

    public override string Device { get; }

    public override int DeviceMegabytes { get; }

    /// <summary>These are what systems without a card have in its place.</summary>
    public override bool IsGraphicsCard =>
        !Device.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) && !Device.Contains("softpipe", StringComparison.OrdinalIgnoreCase);

    public override bool IsLost => failed || skia.IsAbandoned || (getResetStatus != null && getResetStatus() != 0);

    public override SKCanvas Begin(PixelSize size)
    {
        if (surface is null || surface.Canvas.DeviceClipBounds.Size != new SKSizeI(size.Width, size.Height))
        {
            surface?.Dispose();
            surface = make(size);
        }

        return surface.Canvas;
    }

    public override SKImage Copy()
    {
        using var drawn = surface!.Snapshot();
        // The snapshot may still live on the graphics card. The raster image holds its pixels in
        // main memory, so it outlasts the snapshot and the context.
        return drawn.ToRasterImage(ensurePixelData: true);
    }

    public override void Present()
    {
        // Skia holds back drawing commands; those not flushed before the swap would be missing
        // from the frame.
        skia.Flush();
        failed = !SDL_GL_SwapWindow(window);
    }

    public override void Dispose()
    {
        if (IsLost)
        {
            // Once abandoned, Skia frees its objects without calling into the dead context. After
            // that, what was built on something goes before it, and the GL context goes last.
            skia.AbandonContext();
        }

        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }

    private SKSurface make(PixelSize size)
    {
        int samples, stencil;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samples);
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        // Begin has already disposed the surface that drew on this target.
        target?.Dispose();
        // Framebuffer 0 is the window's own, so samples and stencil must be what SDL reports for
        // it.
        target = new GRBackendRenderTarget(size.Width, size.Height, samples, stencil, new GRGlFramebufferInfo(0, rgba8));
        return SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"The graphics card gives no room for a picture of {size}.");
    }
}
