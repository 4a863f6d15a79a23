using SkiaSharp;

namespace vrk.engine.host;

/// <summary>
/// What the game's pictures appear on. A picture is drawn whole: <see cref="Begin"/>, draw, <see cref="Present"/>. A
/// frame in which nothing changed does neither, unless <see cref="IsStale"/> says that the last picture is lost.
/// </summary>
public interface IScreen
{
    /// <summary>In pixels. Changes between frames only.</summary>
    Vector2 Size { get; }

    float DotsPerInch { get; }

    /// <summary>Pictures per second that it can show.</summary>
    float RefreshRate { get; }

    /// <summary>Whether the last picture was lost or has another size, so that a new one is due though nothing changed.</summary>
    bool IsStale { get; }

    /// <summary>The canvas of the next picture, with undefined contents; null while nobody can see it.</summary>
    SKCanvas? Begin();

    /// <summary>A copy of what has been drawn since <see cref="Begin"/>. Only before <see cref="Present"/>.</summary>
    SKImage Copy();

    void Present();
}
