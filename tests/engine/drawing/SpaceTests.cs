/*
 * Places pieces in the world and checks what the camera shows at a point and what a pointer hits
 * there. The constructor fixes the screen at 400 by 300 and sets the camera with lean(); add()
 * places a panel whose name is its colour. colorAt() and hitsAt() both project a world point with
 * camera.WorldToScreen, then read the pixel or cast a pointer. As names are colours, the same
 * strings serve for both answers.
 */
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.drawing;

/// <summary>Things on a table, seen by a camera that looks down on its middle and leans back by some degrees.</summary>
public sealed class SpaceTests : IDisposable
{
    private const string red = "#FF0000";
    private const string blue = "#0000FF";
    /// <summary>
    /// The background, seen where no piece is.
    /// </summary>
    private const string nothing = "#12141C";

    /// <summary>
    /// Turns the local -z of a piece, its front, up towards the camera.
    /// </summary>
    private static readonly Quaternion lying = Rotations.FromEuler(90, 0, 0);
    /// <summary>
    /// The same place with the back upwards.
    /// </summary>
    private static readonly Quaternion turned = lying * Rotations.FromEuler(0, 180, 0);
    private static readonly Vector2 cardSize = new(1, 1.4f);

    private readonly HeadlessGame game = new();
    private readonly Camera camera;

    public SpaceTests()
    {
        game.Host.Screen.Size = new Vector2(400, 300);
        game.RunFrame();
        camera = game.Add<Camera>();
        camera.FieldOfView = 40;
        lean(0);
    }

    public void Dispose() => game.Dispose();

    /// <summary>The upper card lies farther from the player: its middle is farther from the camera too as soon as that leans.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    [InlineData(60)]
    public void WhatLiesOnTop_CoversWhatLiesBelow_ForEyesAndPointers(float degrees)
    {
        lean(degrees);
        add(red, new Vector3(0, 0.05f, 0.5f), lying, cardSize);
        add(blue, Vector3.Zero, lying, cardSize);
        add("#00FF00", new Vector3(0, -0.05f, 0), lying, new Vector2(20, 20));

        // Red reaches from z -0.2 to 1.2 and blue from -0.7 to 0.7, so 0.25 is the middle of what
        // they share.
        var overlap = new Vector3(0, 0.05f, 0.25f);
        Assert.Equal(red, colorAt(overlap));
        // The hits come with the uppermost first, as the eye meets them.
        Assert.Equal($"{red} {blue} #00FF00", hitsAt(overlap));
    }

    /// <summary>One of them is nearer to the camera than the card's middle and one farther, whichever way the card leans.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(-40)]
    public void NumbersOnALeaningCard_AreSeen(float degrees)
    {
        // The numbers lie 0.4 * 2.8 = 1.12 from the card's middle and 0.01 in front of it. At 40
        // degrees one is about 0.72 higher than that middle and the other as much lower, so
        // sorting by the distance of middles would hide the lower one behind the card.
        var card = add(blue, Vector3.Zero, Rotations.FromEuler(90 + degrees, 0, 0), new Vector2(2, 2.8f)).Transform;
        var upper = add(red, new Vector3(0, 0.4f, -0.01f), Quaternion.Identity, new Vector2(0.1f), card).Transform.Position;
        var lower = add(red, new Vector3(0, -0.4f, -0.01f), Quaternion.Identity, new Vector2(0.1f), card).Transform.Position;

        Assert.Equal((red, red, blue), (colorAt(upper), colorAt(lower), colorAt(Vector3.Zero)));
    }

    /// <summary>Whichever of its corners comes first.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180)]
    public void TableThatReachesBehindTheCamera_IsSeen(float degrees)
    {
        camera.Transform.LocalPosition = new Vector3(0, 2, 0);
        camera.Transform.LocalRotation = Rotations.FromEuler(30, 0, 0);
        // The table reaches from z -19 to 9 and the camera stands above z 0, so some corners are
        // behind it. The turn in its own plane leaves the square as it is and changes which corner
        // is first. Of the points below, z 4 is on the table and z 10 beyond its edge.
        add(red, new Vector3(0, 0, -5), lying * Rotations.FromEuler(0, 0, degrees), new Vector2(28, 28));

        Assert.Equal((red, nothing), (colorAt(new Vector3(0, 0, 4)), colorAt(new Vector3(0, 0, 10))));
    }

    [Fact]
    public void CardThatIsTurnedOver_ShowsItsOtherSide()
    {
        var card = new SceneObject("card").Transform;
        add(red, Vector3.Zero, lying, cardSize, card).Object.AddComponent<FrontOnly>();
        // Both sides lie in the same place, so depth cannot tell them apart: FrontOnly must leave
        // out the one that faces away.
        add(blue, Vector3.Zero, turned, cardSize, card).Object.AddComponent<FrontOnly>();
        Assert.Equal((red, red), (colorAt(Vector3.Zero), hitsAt(Vector3.Zero)));

        // Half a turn about z brings the underside up. One name from hitsAt means that the hidden
        // side is not hit either.
        card.LocalRotation = Rotations.FromEuler(0, 0, 180);
        Assert.Equal((blue, blue), (colorAt(Vector3.Zero), hitsAt(Vector3.Zero)));
    }

    /// <summary>As on a canvas, where the sides are parts of one tree.</summary>
    [Fact]
    public void CanvasThatIsTurnedOver_ShowsItsOtherSide()
    {
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.Space = CanvasSpace.World;
        (canvas.Transform.LocalPosition, canvas.Transform.LocalRotation, canvas.Transform.LocalScale) = (Vector3.Zero, lying, Vector3.One);
        var front = add(red, Vector3.Zero, Quaternion.Identity, cardSize, canvas.Transform).Object;
        front.AddComponent<FrontOnly>();
        add(blue, Vector3.Zero, Rotations.FromEuler(0, 180, 0), cardSize, canvas.Transform).Object.AddComponent<FrontOnly>();
        // As the last sibling, red would cover blue after the turn too if the order in the tree
        // decided alone. Blue can show only when the side that faces away is left out.
        front.Transform.SetAsLastSibling();
        Assert.Equal((red, red), (colorAt(Vector3.Zero), hitsAt(Vector3.Zero)));

        canvas.Transform.LocalRotation = turned;
        Assert.Equal((blue, blue), (colorAt(Vector3.Zero), hitsAt(Vector3.Zero)));
    }

    /// <summary>Stripes one pixel wide, shrunk nine times, are an even grey: anything else would flicker when the camera moves.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void FinePattern_IsEvenFromAfar(float degrees)
    {
        lean(degrees);
        var pattern = new Color32[1024 * 1024];

        for (var i = 0; i < pattern.Length; i++)
        {
            // The width is even, so each row begins with white and the stripes run as columns.
            pattern[i] = i % 2 == 0 ? new Color32(255, 255, 255, 255) : new Color32(0, 0, 0, 255);
        }

        var made = new SceneObject("picture");
        made.Transform.LocalRotation = lying;
        // From a distance of 10, a field of view of 40 degrees shows about 7.28 units on 300
        // pixels. The 2.7 units take some 111 pixels, or about nine columns of the pattern to a
        // pixel.
        made.Transform.LocalScale = new Vector3(2.7f);
        made.AddComponent<Image>().Picture = Picture.Of(pattern, 1024);

        using var seen = game.Engine.Display.TakePicture();
        using var shown = seen.PeekPixels();

        // These columns are well inside the picture, which spans about 145 to 255 when seen
        // straight on.
        for (var x = 170; x < 230; x++)
        {
            Assert.InRange(shown.GetPixelColor(x, 150).Red, 120, 136);
        }
    }

    [Fact]
    public void ParticlesThatRiseFromATable_AreWhereTheCameraSeesThem()
    {
        lean(60);
        var emitter = game.Add<ParticleEmitter>();
        emitter.Transform.LocalRotation = lying;
        (emitter.Rate, emitter.Flat, emitter.Direction, emitter.Spread) = (0, false, new Vector3(0, 0, -1), 0);
        (emitter.Velocity, emitter.Lifetime, emitter.Size) = (new Vector2(2), new Vector2(10), new Vector2(0.5f));
        emitter.Object.AddComponent<Particles>().Glows = false;
        game.RunFrame();
        // With a rate of 0 this is the one particle there is, and without spread it moves straight
        // along the local -z, which is up from the table.
        emitter.Emit(1);
        game.RunFrames(30);

        // Particle positions are in the emitter's own space, so they must be taken into the world
        // before the camera can place them.
        Assert.NotEqual(nothing, colorAt(emitter.Transform.TransformPoint(emitter.Particles[0].Position)));
        Assert.Equal(nothing, colorAt(Vector3.Zero));
    }

    /// <summary>To the pixel in the middle, and nearly so at the edges.</summary>
    [Theory]
    [InlineData(0, 0, 0.5f)]
    [InlineData(3, 2, 1)]
    public void Sway_ShiftsAllThatTheCameraShows_AsATurnWould(float x, float z, float tolerance)
    {
        // The point is projected with the sway, without it, and with the camera really turned by
        // the same angles. These make half a degree together, about 3.6 pixels in the middle, so
        // the last check fails if the sway does nothing.
        var thing = new Vector3(x, 0, z);
        camera.Sway = new Vector2(0.3f, -0.4f);
        var swayed = camera.WorldToScreen(thing);
        camera.Sway = default;
        var still = camera.WorldToScreen(thing);
        camera.Transform.LocalRotation *= Rotations.FromEuler(0.3f, -0.4f, 0);
        Assert.InRange(Vector3.Distance(swayed, camera.WorldToScreen(thing)), 0, tolerance);
        Assert.True(Vector3.Distance(swayed, still) > 2 * tolerance);
    }

    private void lean(float degrees)
    {
        // The position follows from Forward, so the rotation must be set first. Stepping back 10
        // along the view keeps the origin in the middle of the screen: at 60 degrees the camera
        // stands at about (0, 5, -8.7).
        camera.Transform.LocalRotation = Rotations.FromEuler(90 - degrees, 0, 0);
        camera.Transform.LocalPosition = -camera.Transform.Forward * 10;
    }

    /// <summary>A piece in the colour that is its name.</summary>
    private Panel add(string color, Vector3 at, Quaternion rotation, Vector2 size, Transform? parent = null)
    {
        var panel = game.Add<Panel>(color, parent);
        panel.Transform.LocalPosition = at;
        panel.Transform.LocalRotation = rotation;
        // The size goes into the scale, so children are scaled with it: 0.1 on a card of 2 by 2.8
        // becomes 0.2 by 0.28.
        panel.Transform.LocalScale = new Vector3(size, 1);
        (panel.Top, panel.IsTarget) = (Color.Parse(color), true);
        return panel;
    }

    private string colorAt(Vector3 world)
    {
        using var picture = game.Engine.Display.TakePicture();
        using var pixels = picture.PeekPixels();
        var at = camera.WorldToScreen(world);
        // Screen points count y from the bottom and pixel rows count from the top, hence 300 minus
        // y.
        var color = pixels.GetPixelColor((int)at.X, 300 - (int)at.Y);
        return $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";
    }

    private string hitsAt(Vector3 world)
    {
        var hits = new List<PointerHit>();
        EventSystem.Cast(camera.WorldToScreen(world).AsVector2(), hits);
        return string.Join(' ', hits.ConvertAll(static hit => hit.Object!.Name));
    }
}
