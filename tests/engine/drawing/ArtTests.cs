/*
 * Checks when generated art is painted, kept in memory, written to the art folder and read back.
 * Most tests work in a temporary folder and tell a new painting from a remembered one by deleting
 * the art folder: if it reappears, something was painted and written again. The draw helpers put
 * one piece of art on a small surface and return a pixel of it. The engine is declared inside the
 * try block, so it is disposed before the finally block deletes its folder.
 */
using SkiaSharp;
using vrk.engine.art;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.testing;

namespace vrk.engine.tests.drawing;

public sealed class ArtTests
{
    /// <summary>Art is drawn once, then read back in later games; a file that was damaged is drawn again.</summary>
    [Fact]
    public void Art_IsKeptOnDisk_AndADamagedFileIsReplaced()
    {
        var folder = Directory.CreateTempSubdirectory("art-").FullName;

        try
        {
            // This overload starts a new engine on each call, so nothing but the folder can carry
            // art from one call to the next.
            var drawn = draw(folder);
            var file = Directory.GetFiles(Path.Combine(folder, "art")).Single();
            var kept = File.ReadAllBytes(file);
            var readBack = draw(folder);
            // Cutting the file to its first 100 bytes leaves something that exists but can't be
            // read as a whole picture.
            File.WriteAllBytes(file, kept[..100]);
            var replaced = draw(folder);

            // The first value is the empty background, so this shows that art was drawn at all.
            Assert.NotEqual(0xFF12141Cu, drawn);
            Assert.Equal(drawn, replaced);
            // The file is a lossy JPEG, so the picture read back may differ a little. The mask
            // compares the upper two bits of red, green and blue and ignores the rest.
            Assert.Equal(0u, (drawn ^ readBack) & 0xC0C0C0);
            Assert.Equal(kept, File.ReadAllBytes(file));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void Art_IsKeptInMemory_OverARestart()
    {
        var folder = Directory.CreateTempSubdirectory("art-").FullName;

        try
        {
            using var game = new Engine(new HeadlessHost(folder, folder));
            draw(game);
            // From here on the folder shows whether the art was made again: painting it would
            // bring the folder back.
            Directory.Delete(Path.Combine(folder, "art"), recursive: true);

            // The restart needs a source that can build the next scene. The frame after it gives
            // the restart a chance to happen before the art is drawn again.
            game.Scenes.Source = new EmptyScenes();
            game.Scenes.Restart("next");
            game.RunFrame(0.1);
            draw(game);

            Assert.False(Directory.Exists(Path.Combine(folder, "art")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>So the next screen shows it at once.</summary>
    [Fact]
    public void Art_IsPaintedAhead_WithoutBeingSeen()
    {
        var folder = Directory.CreateTempSubdirectory("art-").FullName;

        try
        {
            using var game = new Engine(new HeadlessHost(folder, folder));
            var before = draw(game, ahead: true);
            // Deleting throws if the folder is missing, so this line also proves that the hidden
            // art was painted and written.
            Directory.Delete(Path.Combine(folder, "art"), recursive: true);

            // The pixel differs because the first call showed no art; the folder stays away
            // because the second took it from memory.
            Assert.NotEqual(before, draw(game));
            Assert.False(Directory.Exists(Path.Combine(folder, "art")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void Art_StaysInMemory_AsLongAsScreensShowIt()
    {
        const int screens = 50;
        var folder = Directory.CreateTempSubdirectory("art-").FullName;

        try
        {
            using var game = new Engine(new HeadlessHost(folder, folder));

            // Drawing between the calls marks the picture as in use, so even 50 rounds of
            // forgetting must not drop it.
            for (var i = 0; i < screens; i++)
            {
                draw(game);
                game.Drawing.ForgetOldPictures();
            }

            // Whatever isn't in memory is drawn and written down again.
            Directory.Delete(Path.Combine(folder, "art"), recursive: true);
            draw(game);
            Assert.False(Directory.Exists(Path.Combine(folder, "art")));

            // The same number of rounds without any drawing is enough for the picture to be
            // dropped, so the next draw has to paint it.
            for (var i = 0; i < screens; i++)
            {
                game.Drawing.ForgetOldPictures();
            }

            draw(game);
            Assert.True(Directory.Exists(Path.Combine(folder, "art")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>As next to a page of cards: what is on the next one is asked for last. Players would look at plain colours until that is there too.</summary>
    [Fact]
    public void WhatIsInSight_IsPaintedBeforeWhatIsNot()
    {
        const int each = 12;
        using var game = new HeadlessGame();
        // Keeps the screen counted as watched, since the test is about what a player would see
        // first.
        game.Host.Screen.IsWatched = true;
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        make(ArtKind.Avatar, at: 0);
        game.RunFrames(5);
        // A million units to the side is far out of sight, so these pieces are painted only
        // because Prepare asks for them below.
        var hidden = make(ArtKind.CardBack, at: 1e6f);

        for (var frame = 0; frame < 5; frame++)
        {
            Array.ForEach(hidden, static still => still.Prepare(1));
            game.RunFrame();
        }

        // Painting goes on in the background, so the test waits for the last avatar and then
        // counts the card backs. If all 12 were there already, those in sight had not gone first.
        Patience.WaitFor(() => painted("avatar") == each);
        Assert.InRange(painted("cardback"), 0, each - 1);

        // The check for the folder is needed because listing the files of a missing one throws,
        // and it is missing until the first picture is written.
        int painted(string kind) =>
            Directory.Exists(Path.Combine(game.Host.DataFolder, "art")) ? Directory.GetFiles(Path.Combine(game.Host.DataFolder, "art"), $"{kind}-*").Length : 0;

        // Each piece gets its own number as a subject, so 12 pieces lead to 12 files and not to
        // one that is shared.
        Still[] make(ArtKind kind, float at) => [.. Enumerable.Range(0, each).Select(i =>
        {
            var still = SceneObject.WithRect("still", canvas.Transform).AddComponent<Still>();
            still.Transform.LocalPosition = new Vector3(at, 0, 0);
            still.StandIn = Color.Black;
            var art = SceneObject.WithRect("art", still.Transform).AddComponent<Art>();
            ((RectTransform)art.Transform).SetSize(new Vector2(300, 200));
            (art.Of, art.Kind) = ($"{i}", kind);
            return still;
        })];
    }

    /// <summary>Until the picture for a wider place is painted, the one of another place stands there, and its sun stays round.</summary>
    [Fact]
    public void Art_IsNotStretched_WhileItIsPaintedForAnotherPlace()
    {
        const int height = 48;
        var folder = Directory.CreateTempSubdirectory("art-").FullName;

        try
        {
            using var game = new Engine(new HeadlessHost(folder, folder));
            game.Drawing.SetScreenSize(new Vector2(2 * height, height));
            var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
            canvas.ReferenceHeight = height;
            var owner = SceneObject.WithRect("art", canvas.Transform);
            owner.AddComponent<Art>().Of = "place/fire/sea";

            // The narrow picture has to be finished before the wide one is asked for, or there
            // would be nothing to stand in for it. Switching this off makes the second paint use
            // what is at hand.
            game.Drawing.DrawsStillsAtOnce = true;
            var narrow = middle(width: height);
            game.Drawing.DrawsStillsAtOnce = false;
            var wide = middle(width: 2 * height);

            // A row of nearly one colour would look the same when stretched, so the strip must
            // vary by more than 50 for the next check to mean anything.
            Assert.True(narrow.Max() - narrow.Min() > 50);
            Assert.All(narrow.Zip(wide), static pair => Assert.InRange(pair.Second - pair.First, -4, 4));

            // The other one still comes, and is written into the folder.
            Patience.WaitFor(() => Directory.GetFiles(Path.Combine(folder, "art"), "*.jpg").Length == 2);

            // Returns the red values along one row, at a third of the height. The square is
            // centred on a surface 96 wide and covers x from 24 to 71; the samples run from 26 to
            // 69, two pixels inside its edges, so both widths are compared at the same places.
            int[] middle(float width)
            {
                ((RectTransform)owner.Transform).SizeDelta = new Vector2(width, height);
                using var surface = SKSurface.Create(new SKImageInfo(2 * height, height));
                game.Drawing.Paint(surface.Canvas);
                using var image = surface.Snapshot();
                using var pixels = image.PeekPixels();
                return [.. Enumerable.Range(height / 2 + 2, height - 4).Select(x => (int)pixels.GetPixelColor(x, height / 3).Red)];
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static uint draw(string folder)
    {
        using var game = new Engine(new HeadlessHost(folder, folder));
        return draw(game);
    }

    /// <summary>
    /// Adds another canvas with the same art and paints once. Earlier canvases stay in the game.
    /// Reference height and surface are both 48 high, so one unit is one pixel, and drawing stills
    /// at once makes the art appear in this very paint. The colour comes back as alpha, red, green
    /// and blue in one number.
    /// </summary>
    private static uint draw(Engine game, bool ahead = false)
    {
        using var surface = SKSurface.Create(new SKImageInfo(64, 48));
        game.Drawing.SetScreenSize(new Vector2(64, 48));
        game.Drawing.DrawsStillsAtOnce = true;
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.ReferenceHeight = 48;
        var owner = SceneObject.WithRect("art", canvas.Transform);
        ((RectTransform)owner.Transform).SizeDelta = new Vector2(64, 48);
        var art = owner.AddComponent<Art>();
        (art.Of, art.Ahead) = ("Ashen Courser", ahead);

        game.Drawing.Paint(surface.Canvas);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return (uint)pixels.GetPixelColor(32, 20);
    }

    /// <summary>
    /// Says that any scene was built and adds nothing to it, so a restart leads to an empty scene.
    /// </summary>
    private sealed class EmptyScenes : ISceneSource
    {
        public bool Build(string name) => true;
    }
}
