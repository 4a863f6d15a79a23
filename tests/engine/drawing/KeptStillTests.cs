using SkiaSharp;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.testing;

namespace vrk.engine.tests.drawing;

/// <summary>Stills that say what their contents follow from.</summary>
public sealed class KeptStillTests
{
    /// <summary>Later stills have other contents, but these are not even looked at: neither in the same game nor in the next.</summary>
    [Fact]
    public void Contents_AreDrawnOnceForEachKey()
    {
        var folder = Directory.CreateTempSubdirectory("stills-").FullName;

        try
        {
            using (var game = new Engine(new HeadlessHost(folder, folder)))
            {
                game.Drawing.DrawsStillsAtOnce = true;
                var still = make("red", "#FF0000");
                Assert.Equal("#FF0000", shown(game));
                still.Object.DestroyNow();
                make("red", "#00FF00");
                Assert.Equal("#FF0000", shown(game));
            }

            using (var game = new Engine(new HeadlessHost(folder, folder)))
            {
                game.Drawing.DrawsStillsAtOnce = true;
                var still = make("red", "#0000FF");
                Assert.Equal("#FF0000", shown(game));
                still.Key = "blue";
                Assert.Equal("#0000FF", shown(game));
            }

            // Other content may draw something else for the same key.
            File.WriteAllText(Path.Combine(folder, "new.xml"), "");

            using (var game = new Engine(new HeadlessHost(folder, folder)))
            {
                game.Drawing.DrawsStillsAtOnce = true;
                make("red", "#00FF00");
                Assert.Equal("#00FF00", shown(game));
            }

            using (var game = new Engine(new HeadlessHost(folder, folder)))
            {
                (game.Drawing.DrawsStillsAtOnce, game.Drawing.ContentVersion) = (true, "2");
                var still = make("red", "#0000FF");
                Assert.Equal("#0000FF", shown(game));

                // Content may also come while the game runs.
                still.Object.DestroyNow();
                game.Drawing.ContentVersion = "3";
                make("red", "#FF0000");
                Assert.Equal("#FF0000", shown(game));
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>A list that is scrolled quickly asks for many pictures that nobody sees in the end.</summary>
    [Fact]
    public void WhatIsLeftBehind_DoesNotHoldUpWhatIsInSight()
    {
        using var game = begin();
        var still = make("first", "#FF0000");

        for (var i = 0; i < 500; i++)
        {
            still.Key = $"{i}";
            still.Prepare(1);
            game.RunFrame();
        }

        game.WaitForThreads(() =>
        {
            still.Prepare(1);
            return still.IsReady;
        });
        Assert.Equal("#FF0000", shown(game.Engine));
    }

    /// <summary>What is enlarged shows at once, and gets sharper when it is drawn at its new size.</summary>
    [Fact]
    public void PictureOfAnotherSize_ShowsMeanwhile()
    {
        using var game = begin();
        var small = make("same", "#FF0000");
        small.StandIn = Color.Black;
        game.WaitForThreads(() =>
        {
            small.Prepare(1);
            return small.IsReady;
        });

        var large = make("same", "#FF0000");
        large.StandIn = Color.Black;
        large.Transform.LocalScale = new Vector3(3, 3, 1);
        Assert.Equal("#FF0000", shown(game.Engine));
        Assert.False(large.IsReady);
    }

    /// <summary>As when a window gets higher, and no wider.</summary>
    [Fact]
    public void PlaceOfAnotherShape_GetsItsOwnPicture()
    {
        using var game = new HeadlessGame();
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var still = make("place", "#FF0000");
        var place = (RectTransform)still.Transform;
        var sky = SceneObject.WithRect("sky", place).AddComponent<Panel>();
        sky.Top = Color.Parse("#0000FF");
        var top = (RectTransform)sky.Transform;
        (top.AnchorMin, top.AnchorMax, top.Pivot, top.AnchoredPosition) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1), default);
        top.SetSize(new Vector2(100, 60));
        Assert.Equal("#0000FF", shown(game.Engine));

        place.SetSize(new Vector2(100, 200));
        Assert.Equal("#FF0000", shown(game.Engine));
    }

    /// <summary>Each picture is out of date when it comes, but nothing newer could have come before it.</summary>
    [Fact]
    public void ContentsThatNeverRest_ShowAsFastAsTheyAreDrawn()
    {
        using var game = new HeadlessGame();
        var still = make(null, "#FF0000");
        still.StandIn = Color.Black;
        var panel = still.GetComponent<Panel>()!;
        var seen = new HashSet<string>();
        byte turn = 0;

        game.WaitForThreads(() =>
        {
            panel.Top = new Color32(turn++, 0, 0);
            seen.Add(shown(game.Engine));
            return seen.Count > 5;
        });
    }

    /// <summary>A game that somebody looks at.</summary>
    private static HeadlessGame begin()
    {
        var game = new HeadlessGame();
        game.RunFrame();
        shown(game.Engine);
        return game;
    }

    private static Still make(string? key, string color)
    {
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.ReferenceHeight = 100;
        var owner = SceneObject.WithRect("still", canvas.Transform);
        var panel = owner.AddComponent<Panel>();
        panel.Top = Color.Parse(color);
        var still = owner.AddComponent<Still>();
        still.Key = key;
        return still;
    }

    /// <summary>The colour in the middle, as far as it survives being kept.</summary>
    private static string shown(Engine game)
    {
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        game.Drawing.SetScreenSize(new Vector2(100, 100));
        game.Drawing.Paint(surface.Canvas);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        var color = pixels.GetPixelColor(50, 50);
        return $"#{near(color.Red):X2}{near(color.Green):X2}{near(color.Blue):X2}";

        static int near(byte part) => part > 250 ? 255 : part < 5 ? 0 : part;
    }
}
