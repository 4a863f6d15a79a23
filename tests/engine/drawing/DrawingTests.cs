/*
 * Checks what ends up on the screen by painting a headless game on a surface of 200 by 100 pixels
 * and reading colours back. Canvases made here measure one unit to a pixel with their middle at
 * (100, 50), so edges can be worked out from sizes. A pixel that nothing covers reads #12141C.
 * Each call of colorAt or pixels paints first, which matters for tests that count paints or ask
 * HasChanged. xUnit makes a new instance for each test, so game and surface are never shared.
 */
using SkiaSharp;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.text;
using vrk.testing;

namespace vrk.engine.tests.drawing;

public sealed class DrawingTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(200, 100));

    /// <summary>
    /// The engine has to lay out for the same size as the surface, or the pixel positions in the
    /// tests would not hold.
    /// </summary>
    public DrawingTests() => game.Engine.Drawing.SetScreenSize(new Vector2(200, 100));

    public void Dispose()
    {
        surface.Dispose();
        game.Dispose();
    }

    [Fact]
    public void TreeOrderDecides_WhatCoversWhat()
    {
        var canvas = makeCanvas();
        // Red covers x from 50 to 150 and the full height, blue x from 75 to 125 and y from 25 to
        // 75. So (60, 20) lies on red alone, and the middle on both.
        var red = panel("red", canvas, "#FF0000", new Vector2(100, 100));
        var blue = panel("blue", canvas, "#0000FF", new Vector2(50, 50));
        Assert.Equal("#0000FF", colorAt(100, 50));
        Assert.Equal("#FF0000", colorAt(60, 20));

        red.SetAsLastSibling();
        Assert.Equal("#FF0000", colorAt(100, 50));
        // The next paint must already leave the piece out, with no frame run in between.
        red.Object.Destroy();
        Assert.Equal("#0000FF", colorAt(100, 50));
        blue.Object.SetActive(false);
        Assert.Equal("#12141C", colorAt(100, 50));
    }

    [Fact]
    public void CameraPutsTheNearestLast_AndTurnsPiecesInSpace()
    {
        var camera = game.Add<Camera>();
        camera.Orthographic = true;
        // Size is half the height that the camera sees, so 100 units fill 100 pixels and one unit
        // is one pixel here as well.
        camera.Size = 50;
        var near = worldPanel("#FF0000", 10);
        worldPanel("#0000FF", 20);

        Assert.Equal("#FF0000", colorAt(100, 50));
        // Order goes before distance: the nearer piece is now painted first and covered by the
        // farther one.
        near.Order = -1;
        Assert.Equal("#0000FF", colorAt(100, 50));
        near.Order = 0;
        // Turned by 60 degrees, 50 units look 25 wide, so red reaches from 87.5 to 112.5. That
        // puts 110 on red and 115 on the blue piece behind it.
        near.Transform.Rotation = Rotations.About(Vector3.UnitY, 60);
        Assert.Equal("#FF0000", colorAt(110, 50));
        Assert.Equal("#0000FF", colorAt(115, 50));
        // The pieces keep their default layer, which this value leaves out.
        camera.Layers = 2;
        Assert.Equal("#12141C", colorAt(100, 50));
    }

    [Fact]
    public void Backdrop_KeepsWhatLayBehindItsCanvas_OutOfFocus_UntilItIsSwitchedOnAgain()
    {
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var behind = panel("behind", makeCanvas(), "#FF0000", new Vector2(100, 100));
        // The panel has no colour of its own, so what is seen through it comes from the backdrop.
        var backdrop = panel("backdrop", makeCanvas(), "#00000000", new Vector2(200, 100));
        backdrop.Object.AddComponent<Backdrop>();
        Assert.Equal("#FF0000", colorAt(100, 50));
        // The red panel begins at x = 50. One pixel inside that edge the blur mixes in the
        // background, while the middle is too far from any edge to change.
        Assert.NotEqual("#FF0000", colorAt(51, 50));

        behind.Object.GetComponent<Panel>()!.Top = Color.Parse("#0000FF");
        Assert.Equal("#FF0000", colorAt(100, 50));
        // No paint happens between the two calls, so switching on must itself throw away the kept
        // picture.
        backdrop.Object.SetActive(false);
        backdrop.Object.SetActive(true);
        Assert.Equal("#0000FF", colorAt(100, 50));
    }

    /// <summary>
    /// The last two digits are the opacity. With a visible edge the light stays outside and the red
    /// behind shows within; with neither fill nor edge to be seen, the blue shadow fills the inside
    /// too.
    /// </summary>
    [Theory]
    [InlineData("#FFFFFF00", "#FFFFFF", "#FF0000")]
    [InlineData("#FFFFFF00", "#FFFFFF00", "#0000FF")]
    public void LightOfAFrame_LiesOnlyAroundIt(string fill, string edge, string within)
    {
        var canvas = makeCanvas();
        panel("behind", canvas, "#FF0000", new Vector2(200, 100));
        var frame = panel("frame", canvas, fill, new Vector2(100, 60)).Object.GetComponent<Panel>()!;
        (frame.Edge, frame.EdgeWidth, frame.Shadow, frame.ShadowBlur, frame.ShadowDrop) = (Color.Parse(edge), 2, Color.Parse("#0000FF"), 8, 0);
        Assert.Equal(within, colorAt(100, 50));
        // The frame begins at x = 50, so this is three pixels outside it, within reach of a blur
        // of 8.
        Assert.NotEqual("#FF0000", colorAt(47, 50));
    }

    /// <summary>Shadows and colours that run into each other look the same in the next picture.</summary>
    [Fact]
    public void DrawingTheSameAgain_AllocatesNothing()
    {
        var canvas = makeCanvas();
        var soft = panel("soft", canvas, "#FF0000", new Vector2(100, 60));
        var shadow = soft.Object.GetComponent<Panel>()!;
        (shadow.Bottom, shadow.Shadow) = (Color.White, Color.Black);
        var glow = SceneObject.WithRect("glow", canvas).AddComponent<Gradient>();
        (glow.Colors, glow.Round) = ([Color.White, Color.Clear], true);
        // The frames before the measurement let everything that is made once and kept be made, so
        // that it isn't counted.
        game.RunFrames(2);

        Assert.Equal(0, Allocations.Of(() => game.Engine.Drawing.Paint(surface.Canvas)));
    }

    /// <summary>Cameras that draw on pictures or over the rest are not what the player sees the world through.</summary>
    [Fact]
    public void MainCamera_IsTheFirstThatDrawsOnTheScreen()
    {
        Assert.Null(Camera.Main);
        var (over, main, small) = (game.Add<Camera>(), game.Add<Camera>(), game.Add<Camera>());
        (over.Depth, small.Depth, small.Target) = (1, -1, Picture.Empty(1, 1));
        Assert.Same(main, Camera.Main);
        Assert.Equal([small, main, over], Camera.All);

        over.Depth = -2;
        Assert.Same(over, Camera.Main);
        over.Enabled = false;
        Assert.Same(main, Camera.Main);
    }

    /// <summary>Things that turn to each camera are placed, and sometimes made, just before it draws.</summary>
    [Fact]
    public void CameraShows_WhatIsMadeForItJustBefore()
    {
        var (left, right) = (game.Add<Camera>(), game.Add<Camera>());
        left.Orthographic = right.Orthographic = true;
        left.Size = right.Size = 50;
        left.Viewport = new Rect(0, 0, 0.5f, 1);
        right.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        Panel? made = null;
        // The listener runs at each paint, so the check keeps it from adding a second piece. The
        // variable is still null at the first call.
        left.OnBeforeDrawing.AddListener(_ => made = made.Exists() ? made : worldPanel("#FF0000", 10));

        // The cameras share the screen, 100 pixels each, so their middles are at 50 and 150. The
        // piece is made during this very paint and must already be seen in it.
        Assert.Equal("#FF0000", colorAt(50, 50));
        Assert.Equal("#FF0000", colorAt(150, 50));
    }

    /// <summary>A still scene costs nothing: no picture is drawn, and nothing is allocated.</summary>
    [Fact]
    public void OnlyWhatShowsAndChanges_CallsForANewPicture()
    {
        var canvas = makeCanvas();
        var shown = panel("shown", canvas, "#FF0000", new Vector2(10, 10));
        // This object has nothing to draw, so moving it must not ask for a new picture.
        var unseen = new SceneObject("unseen").Transform;
        paint();

        game.RunFrames(2);
        unseen.Position = Vector3.One;
        Assert.False(game.Engine.Drawing.HasChanged);
        shown.LocalPosition = new Vector3(5, 0, 0);
        Assert.True(game.Engine.Drawing.HasChanged);
        // Painting clears HasChanged; without it the next check would pass because of the move
        // alone.
        paint();
        shown.Object.GetComponent<Panel>()!.Tint = new Color(1, 1, 1, 0.5f);
        Assert.True(game.Engine.Drawing.HasChanged);
    }

    [Fact]
    public void LowQuality_DoesWithoutShadows()
    {
        var shown = panel("shown", makeCanvas(), "#FF0000", new Vector2(50, 50)).Object.GetComponent<Panel>()!;
        shown.Shadow = Color.White;
        // The panel ends at y = 75, so only its shadow can colour a pixel at y = 80.
        Assert.NotEqual("#12141C", colorAt(100, 80));
        paint();

        game.Engine.Drawing.QualityLevel = 0;

        // Has to be asked before colorAt, which paints and so clears it.
        Assert.True(game.Engine.Drawing.HasChanged);
        Assert.Equal("#12141C", colorAt(100, 80));
    }

    /// <summary>Dialogs grow as they open, with all their texts.</summary>
    [Fact]
    public void TextThatGrows_IsSetOnce()
    {
        var text = SceneObject.WithRect("text", makeCanvas()).AddComponent<Text>();
        (text.Value, text.Wrap) = ("Play", false);
        paint();
        var layout = text.Lay();

        text.Transform.LocalScale = new Vector3(1.2f);
        paint();

        // The very same layout object must come back: growing by scale may not cause the lines to
        // be set again.
        Assert.Same(layout, text.Lay());
    }

    /// <summary>In a small window letters are larger beside all else. What was written for its place still stands in it.</summary>
    [Fact]
    public void TextOfSmallWindows_GetsALittleSmallerAndNarrower_AndEndsInDots_RatherThanLeaveItsPlace()
    {
        var canvas = makeCanvas();
        // At 200 units on 100 pixels everything is half as large, which counts as a small window.
        canvas.Object.GetComponentOrThrow<Canvas>().ReferenceHeight = 200;
        var text = SceneObject.WithRect("text", canvas).AddComponent<Text>();
        (text.FontSize, text.Wrap, text.Value) = (18, false, "Take these cards");
        var place = (RectTransform)text.Transform;

        place.SizeDelta = new Vector2(300, 30);
        // With room to spare the letters are enlarged from 18 to 24. The steps below narrow the
        // place, and each takes its width from the layout of the step before, so their order can't
        // be changed.
        Assert.Equal(24, text.Lay().FontSize);
        place.SizeDelta = new Vector2(text.Lay().Bounds.Width * 0.85f, 30);
        // At 85 percent of the width the text gives up some of the enlargement, but doesn't go
        // below the 18 it asked for.
        Assert.InRange(text.Lay().FontSize, 18, 23);
        Assert.False(text.Lay().IsCut);
        place.SizeDelta = new Vector2(text.Lay().Bounds.Width * 0.8f, 30);
        Assert.False(text.Lay().IsCut);
        place.SizeDelta = new Vector2(text.Lay().Bounds.Width * 0.5f, 30);
        Assert.True(text.Lay().IsCut);
        // Even a cut text may measure wider than its place, as long as it fits when narrowed to 85
        // percent.
        Assert.True(text.Lay().Bounds.Width * 0.85f <= place.SizeDelta.X);
    }

    [Fact]
    public void LinesThatAreTooHighInSmallWindows_StandOnTheLowerEdgeAllTheSame()
    {
        var canvas = makeCanvas();
        canvas.Object.GetComponentOrThrow<Canvas>().ReferenceHeight = 200;
        var text = SceneObject.WithRect("text", canvas).AddComponent<Text>();
        (text.FontSize, text.VerticalAlign, text.MaxLines, text.Value) = (18, TextVerticalAlign.Bottom, 2, "ggggggg ggggggg");
        ((RectTransform)text.Transform).SizeDelta = new Vector2(110, 44);

        // The place is 110 by 44 units, so 55 by 22 pixels, and ends at y = 61. Row 62 lies just
        // below it, and the letter g would reach into it if the lines hung too low. The 60 samples
        // cover the whole width and a little more.
        Assert.All(Enumerable.Range(70, 60), x => Assert.Equal("#12141C", colorAt(x, 62)));
    }

    [Fact]
    public void GroupsFadeAndClipsCutWhatIsBelow()
    {
        var canvas = makeCanvas();
        var box = panel("box", canvas, "#000000", new Vector2(50, 50));
        box.Object.AddComponent<Clip>();
        panel("child", box, "#FFFFFF", new Vector2(90, 90));
        // The box ends at x = 125 and the child at 145, so at 130 the child would show if it
        // weren't clipped.
        Assert.Equal(("#FFFFFF", "#12141C"), (colorAt(100, 50), colorAt(130, 50)));

        // The group is on the box but must fade the child as well, since the child covers the
        // middle.
        box.Object.AddComponent<Group>().Opacity = 0;
        Assert.Equal("#12141C", colorAt(100, 50));
    }

    /// <summary>
    /// Right fills from the left edge towards the right, so half of it is the left half. Clockwise
    /// starts at the top and first sweeps the right half.
    /// </summary>
    [Theory]
    [InlineData(FillWay.Right, true, false, true, false)]
    [InlineData(FillWay.Clockwise, false, true, false, true)]
    public void HalfFilledPiece_ShowsOneHalf(FillWay way, bool upperLeft, bool upperRight, bool lowerLeft, bool lowerRight)
    {
        var piece = panel("piece", makeCanvas(), "#FFFFFF", new Vector2(80, 80)).Object.GetComponent<Panel>()!;
        (piece.Fill, piece.FillWay) = (0.5f, way);
        Assert.Equal(
            (upperLeft, upperRight, lowerLeft, lowerRight),
            (colorAt(80, 30) == "#FFFFFF", colorAt(120, 30) == "#FFFFFF", colorAt(80, 70) == "#FFFFFF", colorAt(120, 70) == "#FFFFFF"));
    }

    [Fact]
    public void WhatIsOnTop_CoversTheRest_AndIsNotCutOff()
    {
        var canvas = makeCanvas();
        var box = panel("box", canvas, "#000000", new Vector2(20, 20));
        box.Object.AddComponent<Clip>();
        var list = panel("list", box, "#0000FF", new Vector2(60, 60));
        panel("later", canvas, "#FF0000", new Vector2(50, 50));
        // The later sibling covers the list at first, as tree order demands.
        Assert.Equal("#FF0000", colorAt(100, 50));

        list.Object.AddComponent<OnTop>();
        // The first point lies under the later panel, the second outside both it, which ends at
        // 125, and the clip, which ends at 110. Blue at both shows that neither order nor clip
        // holds for the list any more.
        Assert.Equal(("#0000FF", "#0000FF"), (colorAt(100, 50), colorAt(128, 50)));
    }

    [Fact]
    public void Still_IsDrawnAgainOnlyWhenSomethingInItChanges()
    {
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var canvas = makeCanvas();
        var card = panel("card", canvas, "#FF0000", new Vector2(40, 40));
        card.Object.AddComponent<Still>();
        var gem = panel("gem", card, "#0000FF", new Vector2(10, 10));
        // Counts how often the gem is really painted, as opposed to copied from the picture of the
        // card.
        var counter = gem.Object.AddComponent<CountPaints>();
        Assert.Equal("#0000FF", colorAt(100, 50));

        card.LocalPosition = new Vector3(50, 0, 0);
        Assert.Equal("#0000FF", colorAt(150, 50));
        // Several paints have happened and the card has moved, yet its contents were painted once.
        Assert.Equal(1, counter.Count);

        // Up is positive in the scene but y grows downwards on the surface, so 15 units up moves
        // the gem's middle from y = 50 to 35.
        gem.LocalPosition = new Vector3(0, 15, 0);
        Assert.Equal(("#FF0000", "#0000FF"), (colorAt(150, 50), colorAt(150, 35)));
        Assert.Equal(2, counter.Count);
    }

    /// <summary>While it grows slowly an older picture will do. A sharp edge shows whether that is still the case at the end.</summary>
    [Fact]
    public void Still_IsSharpOnceItHasGrown()
    {
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var card = panel("card", makeCanvas(), "#FF0000", new Vector2(100, 40));
        card.Object.AddComponent<Still>();
        panel("gem", card, "#0000FF", new Vector2(50, 10));

        // The steps are small enough for an older picture to be reused on the way. The last scale
        // comes twice, so there is one paint in which the card no longer grows. The colours
        // returned are not needed, only the painting.
        foreach (var scale in new[] { 1.189f, 1.195f, 1.2f, 1.2f })
        {
            card.LocalScale = new Vector3(scale);
            colorAt(100, 50);
        }

        // At 1.2 the gem is 60 wide and begins exactly at x = 70. A picture drawn for a smaller
        // scale and then enlarged would blur that edge.
        Assert.Equal(("#FF0000", "#0000FF"), (colorAt(69, 50), colorAt(70, 50)));
    }

    /// <summary>From the third picture on, what rests is copied from the second.</summary>
    [Fact]
    public void TurnedStill_LooksTheSameWhileItRests_AndFollowsWhenItMovesOrChanges()
    {
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var card = panel("card", makeCanvas(), "#FF0000", new Vector2(60, 40));
        card.Object.AddComponent<Still>();
        card.LocalRotation = Rotations.FromEuler(0, 0, 30);
        // The first of three paints of the same scene; the last one is compared with it byte by
        // byte and may differ by 2 at most.
        var drawn = pixels();
        paint();
        Assert.InRange(drawn.Zip(pixels(), static (before, after) => Math.Abs(before - after)).Max(), 0, 2);

        card.LocalPosition = new Vector3(60, 0, 0);
        // Both the old place and the new one are checked, so that a copy of the resting picture
        // left behind would be noticed.
        Assert.Equal(("#12141C", "#FF0000"), (colorAt(100, 50), colorAt(160, 50)));
        card.Object.GetComponent<Panel>()!.Top = Color.Parse("#0000FF");
        Assert.Equal("#0000FF", colorAt(160, 50));
    }

    [Fact]
    public void CameraOnAPicture_ShowsThroughEveryPieceThatShowsThePicture()
    {
        var camera = game.Add<Camera>();
        (camera.Orthographic, camera.Size, camera.Target) = (true, 5, Picture.Empty(20, 20));
        var piece = worldPanel("#FF0000", 10);
        var canvas = makeCanvas();
        var monitor = SceneObject.WithRect("monitor", canvas).AddComponent<Image>();
        monitor.Picture = camera.Target;
        // The piece itself isn't on the screen, because the one camera draws on the picture. The
        // red in the middle comes through the monitor.
        Assert.Equal(("#FF0000", "#12141C"), (colorAt(100, 50), colorAt(10, 50)));
        // Drawing on the picture during a paint must not count as a change, or a scene with a
        // monitor would never rest.
        Assert.False(game.Engine.Drawing.HasChanged);

        piece.Top = Color.Parse("#00FF00");
        Assert.Equal("#00FF00", colorAt(100, 50));
    }

    [Fact]
    public void ParticlesAndLines_AreSeenWhereTheyAre()
    {
        var canvas = makeCanvas();
        var line = SceneObject.WithRect("line", canvas).AddComponent<Line>();
        line.SetPoints([new Vector2(-50, 30), new Vector2(50, 30)]);
        // A height of 30 above the middle is y = 20 on the surface.
        Assert.Equal(("#FFFFFF", "#12141C"), (colorAt(100, 20), colorAt(100, 40)));

        var emitter = SceneObject.WithRect("emitter", canvas).AddComponent<ParticleEmitter>();
        (emitter.Velocity, emitter.Size) = (Vector2.Zero, new Vector2(40));
        emitter.Object.AddComponent<Particles>();
        game.RunFrames(10);
        Assert.NotEqual("#12141C", colorAt(100, 50));
        // Stopping comes first, so that no new particles appear after the clearing.
        emitter.Stop();
        emitter.Clear();
        game.RunFrame();
        Assert.Equal("#12141C", colorAt(100, 50));
        game.RunFrame();
        // An emitter with nothing left to show must let the scene rest.
        Assert.False(game.Engine.Drawing.HasChanged);
    }

    [Fact]
    public void CameraConversions_AgreeWithEachOther()
    {
        var camera = game.Add<Camera>();
        camera.Transform.Position = new Vector3(1, 2, -10);
        camera.Transform.Rotation = Rotations.FromEuler(10, 20, 0);
        var point = new Vector3(2, 3, 4);

        // The result carries a depth besides the place on the screen, which the way back needs to
        // find one point. The ray gets along without it.
        var onScreen = camera.WorldToScreen(point);
        var back = camera.ScreenToWorld(onScreen);
        var ray = camera.ScreenToRay(new Vector2(onScreen.X, onScreen.Y));

        Assert.True(Vector3.Distance(point, back) < 1e-3, $"{back}");
        // The cross product vanishes when the point lies on the line of the ray.
        Assert.True(Vector3.Cross(point - ray.Origin, ray.Direction).Length() < 1e-3);
    }

    /// <summary>
    /// Makes a piece in the middle of its parent, with its size in units. Just the upper colour is
    /// set, and the tests read it as the colour of the whole piece.
    /// </summary>
    private static RectTransform panel(string name, Transform parent, string color, Vector2 size)
    {
        var owner = SceneObject.WithRect(name, parent);
        owner.AddComponent<Panel>().Top = Color.Parse(color);
        var rect = (RectTransform)owner.Transform;
        rect.SizeDelta = size;
        return rect;
    }

    private static Transform makeCanvas()
    {
        var owner = SceneObject.WithRect("canvas");
        // The same height as the surface, so one unit is one pixel.
        owner.AddComponent<Canvas>().ReferenceHeight = 100;
        return owner.Transform;
    }

    /// <summary>
    /// Stands in the scene without a canvas, so a camera has to show it. It lies straight ahead of
    /// a camera that has been neither moved nor turned.
    /// </summary>
    private Panel worldPanel(string color, float distance)
    {
        var owner = SceneObject.WithRect("piece");
        ((RectTransform)owner.Transform).SizeDelta = new Vector2(50, 50);
        owner.Transform.Position = new Vector3(0, 0, distance);
        var piece = owner.AddComponent<Panel>();
        piece.Top = Color.Parse(color);
        return piece;
    }

    /// <summary>
    /// Paints before reading, so it shows the present state, clears HasChanged and counts as a
    /// further picture for stills and backdrops. Opacity is left out of the result.
    /// </summary>
    private string colorAt(int x, int y)
    {
        paint();
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        var color = pixels.GetPixelColor(x, y);
        return $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";
    }

    private byte[] pixels()
    {
        paint();
        using var picture = surface.PeekPixels();
        // The span looks straight into the memory of the surface, which the next paint overwrites,
        // so the bytes are copied.
        return picture.GetPixelSpan().ToArray();
    }

    private void paint() => game.Engine.Drawing.Paint(surface.Canvas);

    /// <summary>
    /// Draws nothing itself, so it can sit on an object beside a panel without changing the
    /// picture.
    /// </summary>
    private sealed class CountPaints : Visual
    {
        public int Count { get; private set; }

        protected override void Paint(Painter painter, Vector2 size) => Count++;
    }
}
