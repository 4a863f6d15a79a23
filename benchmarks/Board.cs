/*
 * Builds a crowded match scene in a headless game and moves a few parts of it frame by frame, so
 * that drawing it can be timed. The constructor makes everything in order: screen, camera, ground,
 * cards, and only then the arrows and sparks, whose places are read from the cards. Callers run
 * Prepare first and then RunFrame for each frame they measure. RunFrame finds the cards to move in
 * the lists that the constructor filled, and follows a clock that it alone advances. Whoever makes
 * a board has to dispose it, which disposes the game too.
 */
using vantrel.cards;
using vantrel.scenes;
using vrk.engine.animation;
using vrk.engine.art;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// A match late in the game, as full as it gets: 24 cards on the ground, ten in the hand and seven in the other one, piles, two
/// arrows, sparks, light around all that can be played, and panels over it. In each frame something moves.
/// </summary>
public sealed class Board : IDisposable
{
    /// <summary>
    /// A card is 500 * 0.0021 = 1.05 wide in the world, so neighbours on the ground keep a gap of
    /// 0.37.
    /// </summary>
    private const float columnWidth = 1.42f;
    private const int handSize = 10;

    private static readonly Quaternion flat = Rotations.FromEuler(90, 0, 0);
    private static readonly Quaternion upright = Rotations.FromEuler(66, 0, 0);

    private readonly List<Transform> units = [];
    private readonly List<Transform> hand = [];
    private float time;

    public HeadlessGame Game { get; } = new(Repository.Content);

    /// <param name="size">Of the screen.</param>
    /// <param name="lies">Whether ground and cards lie flat, so that all of them are drawn in perspective. Else they face the camera.</param>
    public Board(Vector2 size, bool lies)
    {
        Game.Host.Screen.Size = size;
        Game.Host.Screen.IsWatched = true;
        Game.RunFrame();

        var camera = Game.Add<Camera>();
        camera.FieldOfView = 30;
        camera.Transform.LocalPosition = new Vector3(0, 15.99f, -8.24f);
        camera.Transform.LocalRotation = upright;

        var facing = lies ? flat : upright;
        makeGround(facing);

        for (var i = 0; i < 24; i++)
        {
            // Twelve cards a side, in two rows of six. The inner row is evenly spaced, the outer
            // one stands in two groups of three around x = -3.46 and 3.46. Unit 13, for example,
            // has side 1, row 0 and column 1, which gives x = -1.5 * 1.42 = -2.13 and z = 1.28.
            var (side, row, column) = (i < 12 ? -1 : 1, i / 6 % 2, i % 6);
            var x = row == 0 ? (column - 2.5f) * columnWidth : ((column < 3 ? -3.46f : 3.46f) + ((column % 3) - 1) * columnWidth);
            units.Add(makeCard($"Unit {i}", new Vector3(x, 0.02f, side * (row == 0 ? 1.28f : 3)), facing, 0.0021f, isLit: i % 4 == 0));
        }

        for (var i = 0; i < handSize; i++)
        {
            // Counted from the middle of the hand, from -4.5 to 4.5. The outermost cards are
            // turned by 9 degrees and lie about 0.3 further back than the middle. Cards are 0.95
            // apart but 1.05 wide, so they overlap, and each is 0.01 higher than the one before
            // it.
            var place = i - ((handSize - 1) / 2f);
            var at = new Vector3(place * 0.95f, 2 + (i * 0.01f), -5.2f - (place * place * 0.015f));
            hand.Add(makeCard($"Card {i}", at, upright * Rotations.FromEuler(0, 0, place * -2), 0.0021f, isLit: i % 2 == 0));
        }

        for (var i = 0; i < 7; i++)
        {
            makeBack(new Vector3((i - 3) * 0.5f, 2.4f + (i * 0.01f), 3), upright, 0.0013f);
        }

        for (var i = 0; i < 12; i++)
        {
            // Four piles of three: i % 2 chooses the column, i % 4 the side and i / 4 the height.
            // Number 6 lies at x = 6.56, y = 0.05 and z = 2.72.
            makeBack(new Vector3(i % 2 == 0 ? 6.56f : 7.42f, i / 4 * 0.05f, i % 4 < 2 ? -2.72f : 2.72f), flat, 0.0016f);
        }

        // Arrows and sparks read the places of the units once and don't follow them, so they need
        // units that RunFrame leaves alone. Units 1 and 13 share a column, as do 4 and 16.
        makeArrow(units[1], units[13]);
        makeArrow(units[4], units[16]);
        makeSparks(units[13]);
        makeSparks(units[16]);
        makePanels();
    }

    /// <summary>Runs frames until every face is there.</summary>
    public void Prepare() => Game.WaitForThreads(() =>
    {
        RunFrame();
        return Game.Engine.Drawing.IsComplete;
    });

    /// <summary>One card is dragged, two fly up and down, arrows flow and sparks go on.</summary>
    public void RunFrame()
    {
        // A fixed step and not the real time, so that the nth frame shows the same positions
        // however fast the machine is.
        time += (float)HeadlessGame.FrameTime;
        hand[4].LocalPosition = new Vector3(MathF.Sin(time * 2) * 3, 2.5f, MathF.Cos(time * 2) * 2);
        hand[4].LocalRotation = Rotations.FromEuler(66 + (MathF.Sin(time * 3) * 15), MathF.Cos(time * 2) * 15, 0);

        for (var i = 7; i < 9; i++)
        {
            // Only the height changes, between 0.3 and 1.3. Adding i keeps the two cards out of
            // step.
            units[i].LocalPosition = units[i].LocalPosition with { Y = 0.3f + MathF.Abs(MathF.Sin((time * 3) + i)) };
        }

        Game.RunFrame();
    }

    public void Dispose() => Game.Dispose();

    private static SceneObject makeCanvas(string name, Vector3 at, Quaternion rotation, float scale, Vector2 size, int order = 0)
    {
        // Size is in units of the canvas, and scale turns them into those of the world: 500 by 700
        // at 0.0021 is 1.05 by 1.47.
        var root = SceneObject.WithRect(name);
        var canvas = root.AddComponent<Canvas>();
        canvas.Space = CanvasSpace.World;
        canvas.Order = order;
        ((RectTransform)root.Transform).SizeDelta = size;
        root.Transform.LocalPosition = at;
        root.Transform.LocalRotation = rotation;
        root.Transform.LocalScale = new Vector3(scale);
        return root;
    }

    private static T add<T>(Transform parent, Vector2 at, Vector2 size)
        where T : Component, new()
    {
        // Each component gets a child object of its own, named after its type. The cast holds
        // because WithRect makes objects with a RectTransform.
        var rect = (RectTransform)SceneObject.WithRect(typeof(T).Name, parent).Transform;
        rect.SizeDelta = size;
        rect.AnchoredPosition = at;
        return rect.Object.AddComponent<T>();
    }

    private static void makeGround(Quaternion facing)
    {
        // 22 by 13 in the world, a little below the cards, and with a negative order against the
        // cards' 0.
        var ground = makeCanvas("Ground", new Vector3(0, -0.3f, 0), facing, 0.01f, new Vector2(2200, 1300), order: -10).Transform;
        var art = add<Art>(ground, default, new Vector2(2200, 1300));
        (art.Of, art.Kind) = ("ground", ArtKind.Background);

        for (var i = 0; i < 2; i++)
        {
            // One band for each side. At a scale of 0.01 they reach from 0.42 to 4.52 off the
            // middle, which takes in both rows of cards when the ground lies flat.
            var terrace = add<Panel>(ground, new Vector2(0, i == 0 ? 247 : -247), new Vector2(1160, 410));
            (terrace.Top, terrace.Edge, terrace.EdgeWidth, terrace.Radius) = (Color.Parse("#12141C90"), Color.Parse("#E3AE4C60"), 3, 55);
        }
    }

    private Transform makeCard(string name, Vector3 at, Quaternion rotation, float scale, bool isLit)
    {
        var root = makeCanvas(name, at, rotation, scale, new Vector2(500, 700)).Transform;
        var card = Game.Engine.Resources.Load<SubscriptionProvider>("cards/SmallCard")!.Copy(root);
        // The number of cards made so far, as callers add the result to a list only after this
        // returns. All values below follow from it, so every board has the same cards. The first
        // card in the hand is number 24: an item with colour 5, cost 0, strength 3 and health 1.
        var number = units.Count + hand.Count;
        Colors[] colors = [(Colors)(1 + (number % 5))];
        card.Data = new SampleCard
        {
            Title = name,
            Image = name,
            Type = number % 4 == 0 ? CardTypes.Item : CardTypes.Unit,
            Colors = colors,
            Influence = colors,
            Cost = number % 8,
            Strength = number % 7,
            Health = 1 + (number % 6),
        }.Make();
        // Needs a child called "glow" in the template.
        card.Transform.Find("glow")!.Object.SetActive(isLit);
        return root;
    }

    private void makeBack(Vector3 at, Quaternion rotation, float scale) =>
        Game.Engine.Resources.Load<SceneObject>("cards/CardBack")!.Copy(makeCanvas("Back", at, rotation, scale, new Vector2(500, 700)).Transform);

    /// <summary>Along the ground, in a bow.</summary>
    private void makeArrow(Transform from, Transform to)
    {
        var line = Game.Add<Line>("Arrow");
        line.Transform.LocalPosition = new Vector3(0, 0.9f, 0);
        line.Transform.LocalRotation = flat;
        var points = new Vector2[17];

        for (var i = 0; i < points.Length; i++)
        {
            // Runs from 0 to 1 over the 17 points. The float in the divisor matters: whole numbers
            // would give 0 for all but the last.
            var part = i / (points.Length - 1f);
            var way = Vector3.Lerp(from.Position, to.Position, part);
            // The line is turned flat, so its second coordinate is the world's Z, and the heights
            // of both ends are dropped. From unit 1 to unit 13 the middle point is (-1.53, 0),
            // pushed 0.6 to the side by the sine, which is 0 at both ends.
            points[i] = new Vector2(way.X + (MathF.Sin(part * MathF.PI) * 0.6f), way.Z);
        }

        line.SetPoints(points);
        (line.Width, line.End, line.Order) = (0.12f, LineEnd.Arrow, 5);
        (line.Tint, line.EndColor) = (Color.Parse("#FF6A3D"), Color.Parse("#FFD24D"));
    }

    private void makeSparks(Transform at)
    {
        var emitter = Game.Add<ParticleEmitter>("Sparks");
        // Half a unit above the card, at the place it has now.
        emitter.Transform.LocalPosition = at.Position + new Vector3(0, 0.5f, 0);
        (emitter.Rate, emitter.Size, emitter.Velocity, emitter.Spread) = (80, new Vector2(0.08f, 0.2f), new Vector2(0.5f, 1.5f), 180);
        (emitter.Flat, emitter.Seed) = (false, 1);
        emitter.Colors.Add(Color.Parse("#FFD24D"));
        emitter.Colors.Add(Color.Parse("#FF6A3D00"));
        emitter.Object.AddComponent<Particles>().Order = 6;
    }

    /// <summary>What lies over the board: both players' power, buttons, and a line of words for each of the last events.</summary>
    private void makePanels()
    {
        // Unlike makeCanvas this sets no space, scale or place. Positions below are in units of
        // this canvas.
        var canvas = SceneObject.WithRect("Panels").AddComponent<Canvas>().Transform;

        for (var i = 0; i < 2; i++)
        {
            var panel = add<Panel>(canvas, new Vector2(-800, i == 0 ? 420 : -420), new Vector2(260, 150));
            (panel.Top, panel.Bottom, panel.Edge) = (Color.Parse("#242A3A"), Color.Parse("#1B202D"), Color.Parse("#3C4560"));
            (panel.Radius, panel.Shadow) = (14, Color.Parse("#00000080"));

            for (var line = 0; line < 5; line++)
            {
                write(panel.Transform, new Vector2(0, 55 - (line * 26)), new Vector2(240, 26), $"Player {i}: value {line} of 25");
            }
        }

        for (var i = 0; i < 4; i++)
        {
            var button = (RectTransform)Game.Engine.Resources.Load<SceneObject>("ui/GoldButton")!.Copy(canvas).Transform;
            // Both anchors go to the middle of the canvas, replacing those of the template, so
            // that the position below counts from there like those of the panels.
            button.AnchorMin = button.AnchorMax = new Vector2(0.5f);
            button.AnchoredPosition = new Vector2(830, 150 - (i * 80));
            button.SetSize(new Vector2(200, 64));
            button.Object.GetComponentInChildren<Text>()!.Value = $"Button {i}";
        }

        for (var i = 0; i < 10; i++)
        {
            write(canvas, new Vector2(-600 + (i * 90), 505), new Vector2(85, 30), $"Event {i}");
        }
    }

    private static void write(Transform parent, Vector2 at, Vector2 size, string words)
    {
        var text = add<Text>(parent, at, size);
        (text.Value, text.FontSize) = (words, 20);
    }
}
