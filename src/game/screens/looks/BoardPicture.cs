using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.looks;

/// <summary>Shows the board of its data, as it is painted for one view. Another one fades in over it.</summary>
public sealed class BoardPicture : VersionedSubscriber<ImageLookup>
{
    private const float fadeTime = 0.5f;

    /// <summary>The view: "corner", "whole" or "small".</summary>
    [Authored]
    private string view = "small";

    [Authored]
    private Image picture = null!;

    /// <summary>Has the board before, below the other. Without one nothing fades.</summary>
    [Authored]
    private Image? before;

    private string shown = "";
    private bool isFading;

    /// <summary>Has a board's picture read that players may be about to see.</summary>
    public static void ReadAhead(ImageLookup board, string view)
    {
        if (board.ImageName is { Length: > 0 } name)
        {
            _ = Loader.LoadAsync<Picture>(name + view, forceAsync: true);
        }
    }

    protected override void dirtyUpdate()
    {
        if (Data!.Has<ImageLookup>() && Model!.ImageName is { Length: > 0 } name && name != shown)
        {
            shown = name;
            _ = show(name);
        }
    }

    protected override void update()
    {
        base.update();

        if (isFading)
        {
            var opacity = Math.Min(1, picture.Tint.A + (Time.UnscaledDelta / fadeTime));
            picture.Tint = picture.Tint with { A = opacity };
            isFading = opacity < 1;
        }
    }

    private async Task show(string name)
    {
        var painted = await Loader.LoadAsync<Picture>(name + view, context: this, forceAsync: true);

        // The player may look at yet another one by now.
        if (name != shown || !painted.Exists() || !picture.Exists())
        {
            return;
        }

        if (before.Exists() && picture.Picture.Exists())
        {
            before.Picture = picture.Picture;
            picture.Tint = picture.Tint with { A = 0 };
            isFading = true;
        }

        picture.Picture = painted;
    }
}
