/*
 * Measures the engine's own work in seven separate steps, each of which hands its result to the
 * given Figures with a name and a limit. Three compare the engine with plain code that does the
 * same job by hand, one counts allocated bytes, and three hold a stopwatch to drawing and keep the
 * median or the slowest time. A step that needs a scene makes its HeadlessGame first, builds its
 * objects after that without naming the game, and disposes of it at the end. The helpers and small
 * component classes further down supply what is to be run, copied and drawn.
 */
using System.Diagnostics;
using SkiaSharp;
using vantrel.scenes;
using vrk.engine.art;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What the engine itself costs: a frame, a copy, a screen full of cards.</summary>
public sealed class EngineSuite : ISuite
{
    public void Measure(Figures figures)
    {
        emptyHooks(figures);
        idleFrame(figures);
        templateCopy(figures);
        cardsFrame(figures);
        cardFace(figures);
        cardArt(figures);
        placeArt(figures);
    }

    /// <summary>
    /// Compares a frame over 10,000 components whose OnFrame is empty with a loop that calls an
    /// equally empty virtual method on the same components. As neither side does any work, the
    /// ratio shows what the engine adds to reach each component.
    /// </summary>
    private static void emptyHooks(Figures figures)
    {
        using var game = new HeadlessGame();
        var hooks = new Hook[10_000];
        // The fixed seed gives the same mix of classes in each run of the program, so that figures
        // from different runs can be compared.
        var random = new Random(1);

        for (var i = 0; i < hooks.Length; i++)
        {
            // Several classes in no order, as in a game: else the compiler or the processor sometimes guesses the next call, on one
            // side only.
            hooks[i] = random.Next(4) switch
            {
                0 => game.Add<Hook>(),
                1 => game.Add<SecondHook>(),
                2 => game.Add<ThirdHook>(),
                _ => game.Add<FourthHook>(),
            };
        }

        figures.Ratio(
            "empty-hooks", 2, () => game.Engine.RunFrame(HeadlessGame.FrameTime), () =>
            {
                foreach (var hook in hooks)
                {
                    hook.Step();
                }
            });
    }

    /// <summary>A screen with a thousand objects and 500 buttons on which nothing changes, with the mouse over one of them.</summary>
    private static void idleFrame(Figures figures)
    {
        using var game = new HeadlessGame();
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        var canvas = makeRows(SceneObject.WithRect("canvas"), 1000).AddComponent<Canvas>();
        game.AddEvents();
        var list = SceneObject.WithRect("list", canvas.Transform);
        list.AddComponent<ScrollArea>().Content = makeButtons(list.Transform, 500);
        game.Host.Devices.MoveMouse(new Vector2(960, 540));

        // With a limit of zero, anything that a frame allocates on this thread misses the aim.
        // Figures lets the work settle before it counts, so what is allocated only at first does
        // no harm. Painting belongs to the work, but only in frames that report a change.
        figures.Allocation("idle-allocation", 0, () =>
        {
            game.Engine.RunFrame(HeadlessGame.FrameTime);

            if (game.Engine.Drawing.HasChanged)
            {
                game.Engine.Drawing.Paint(surface.Canvas);
            }
        });
    }

    /// <summary>Both sides destroy what they made, so that the scene does not grow.</summary>
    private static void templateCopy(Figures figures)
    {
        using var game = new HeadlessGame();
        // The template and the other side come from the same call, so both yield equal trees: a
        // root and 99 rows, 100 objects.
        var template = game.Engine.Scenes.MakeInert(() => makeRows(new SceneObject("root"), 99));

        figures.Ratio(
            "template-copy", 3, () => template.Copy().DestroyNow(), () => makeRows(new SceneObject("root"), 99).DestroyNow());
    }

    /// <summary>60 cards whose faces are ready, one of which moves, so that the picture has to be drawn.</summary>
    private static void cardsFrame(Figures figures)
    {
        const float scale = 0.2f;
        using var game = new HeadlessGame(Repository.Content);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        var drawing = game.Engine.Drawing;
        drawing.SetScreenSize(new Vector2(1280, 720));
        drawing.DrawsStillsAtOnce = true;
        var canvas = SceneObject.WithRect("canvas");
        canvas.AddComponent<Canvas>().ReferenceHeight = 720;
        var template = game.Engine.Resources.Load<SubscriptionProvider>("cards/SmallCard")!;
        var cards = new List<RectTransform>();

        for (var i = 0; i < 60; i++)
        {
            var card = template.Copy(canvas.Transform);
            // Only five different faces occur, as i % 5 repeats: cards 0, 5 and 10 look the same.
            card.Data = new SampleCard { Title = $"Card {i % 5}", Image = $"Card {i % 5}", Cost = 3, Strength = 3, Health = 3 }.Make();
            var place = (RectTransform)card.Transform;
            place.LocalScale = new Vector3(scale, scale, 1);
            // Twelve columns and five rows around the middle of the canvas: x runs from -572 to 11
            // * 104 - 572 = 572, y from -284 to 4 * 142 - 284 = 284. The division i / 12 has to
            // stay one of integers, for it gives the row.
            place.AnchoredPosition = new Vector2((i % 12 * 104) - 572, (i / 12 * 142) - 284);
            cards.Add(place);
        }

        // As large as the faces with what reaches over their edges.
        var bleed = cards[0].Object.GetComponentInChildren<Still>()!.Bleed;
        // The bleed is added unscaled and on both sides. A card 400 wide with a bleed of 10 would
        // give (400 + 20) * 0.2 = 84 pixels.
        var size = (cards[0].Size + new Vector2(2 * bleed)) * scale;
        using var picture = drawFace(new SKImageInfo(
            (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        // Skia takes the upper left corner and counts y downwards, while the cards' positions
        // count it upwards from the bottom. A middle at y = 100 and a height of 80 give 720 - 100
        // - 40 = 580. The places are worked out once, which holds only as long as the cards keep
        // their x and y.
        var places = cards.ConvertAll(card => new SKPoint(card.Position.X - (size.X / 2), 720 - card.Position.Y - (size.Y / 2)));
        var sampling = new SKSamplingOptions(SKFilterMode.Linear);
        var turn = 0;

        figures.Ratio(
            "cards-frame",
            1.4,
            () =>
            {
                var card = cards[turn++ % 60];
                // The move goes along z alone, so the card stays where the other side draws it.
                // The counter has already gone up when the sign is chosen: card 0 moves by -1,
                // card 1 by 1.
                card.LocalPosition += new Vector3(0, 0, turn % 2 == 0 ? 1 : -1);
                game.Engine.RunFrame(HeadlessGame.FrameTime);
                drawing.Paint(surface.Canvas);
            },
            () =>
            {
                // The other side does the least that such a picture takes: it clears the surface
                // and draws 60 finished images.
                surface.Canvas.Clear(new SKColor(0x12, 0x14, 0x1C));

                foreach (var place in places)
                {
                    surface.Canvas.DrawImage(picture, place, sampling);
                }
            });
    }

    /// <summary>Drawing one face, as wide as in a collection, whose art is there already. Workers do most of it in the game.</summary>
    private static void cardFace(Figures figures)
    {
        const int runs = 60;
        using var game = new HeadlessGame(Repository.Content);
        game.Engine.Drawing.DrawsStillsAtOnce = true;

        // Nothing is drawn ahead while nobody looks.
        using var painted = new PaintedScreen();
        painted.RunFrame(game);
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        var card = game.Engine.Resources.Load<SubscriptionProvider>("cards/Card")!.Copy(canvas.Transform);
        var still = card.Object.GetComponentInChildren<Still>()!;
        var sample = new SampleCard
        {
            Title = "Ashen Courser",
            Rules = "<b>Overwhelm</b>\nWhen this hits your opponent, draw a card.",
            Strength = 3,
            Health = 3,
        };
        var times = new double[runs];

        for (var i = 0; i < runs; i++)
        {
            // The cost runs from 0 to 9 and starts again, so that no two runs in a row ask for the
            // same face.
            sample.Cost = i % 10;
            card.Data = sample.Make();
            // The frame with the new data runs before the clock starts, which leaves only Prepare
            // in the measured time.
            game.RunFrame();
            var start = Stopwatch.GetTimestamp();
            still.Prepare(0.5f);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        // Of 60 sorted times, number 30 is taken, so a few slow runs don't count. Without the
        // check, a Prepare that draws nothing would pass as a very quick one.
        figures.Add("card-face", still.IsReady ? times[runs / 2] : throw new InvalidOperationException("No face was drawn."), "ms", 5);
    }

    /// <summary>Drawing the picture on one card, as wide as in a collection. It is done once, by a worker, and then kept.</summary>
    private static void cardArt(Figures figures)
    {
        const int runs = 60;
        string[] subjects = ["soldier", "dragon", "sword", "tower", "damage", "mage"];
        // Goes with the subjects by index, so both arrays must keep the same length and order: run
        // 2 draws a sword as a Relic, and so does run 8.
        ArtKind[] kinds = [ArtKind.Unit, ArtKind.Unit, ArtKind.Relic, ArtKind.Site, ArtKind.Spell, ArtKind.Unit];
        var times = new double[runs];

        for (var i = 0; i < runs; i++)
        {
            var recipe = new ArtRecipe((ulong)i, kinds[i % kinds.Length], ArtColors.Fire, Shows: subjects[i % subjects.Length]);
            var start = Stopwatch.GetTimestamp();
            ArtPainter.Image(recipe, 512, 376).Dispose();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        figures.Add("card-art", times[runs / 2], "ms", 30);
    }

    /// <summary>Drawing the slowest place as large as the window. It is done once, by a worker, before its screen opens.</summary>
    private static void placeArt(Figures figures)
    {
        // Each place is drawn once and the slowest counts, not the median, so a single slow
        // drawing decides the figure. It is given in seconds, unlike those for cards.
        var slowest = TimeSpan.Zero;

        foreach (var place in new[] { "city", "sea", "arena", "forge", "isles", "woods", "road" })
        {
            var start = Stopwatch.GetTimestamp();
            ArtPainter.Image(new ArtRecipe(1, ArtKind.Place, ArtColors.Primal, Shows: place), 1920, 1080).Dispose();
            var time = Stopwatch.GetElapsedTime(start);
            slowest = time > slowest ? time : slowest;
        }

        figures.Add("place-art", slowest.TotalSeconds, "s", 0.5);
    }

    private static SKImage drawFace(SKImageInfo info)
    {
        using var surface = SKSurface.Create(info);
        using var paint = new SKPaint { Color = SKColors.Firebrick, IsAntialias = true };
        surface.Canvas.DrawRoundRect(0, 0, info.Width, info.Height, 8, 8, paint);
        // The image stays valid after the surface is disposed of, and the caller has to dispose of
        // it.
        return surface.Snapshot();
    }

    /// <summary>
    /// The content is made with a rect, without which the cast at the end would fail.
    /// </summary>
    private static RectTransform makeButtons(Transform list, int count)
    {
        var content = SceneObject.WithRect("content", list);
        content.AddComponent<ColumnLayout>();
        content.AddComponent<FitContent>();

        for (var i = 0; i < count; i++)
        {
            SceneObject.WithRect("button", content.Transform).AddComponent<Button>();
        }

        return (RectTransform)content.Transform;
    }

    /// <summary>
    /// Adds the rows to the given root and returns that same root, so that callers can go on with
    /// it. The tree has one object more than the count.
    /// </summary>
    private static SceneObject makeRows(SceneObject root, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var row = new SceneObject("row", root.Transform);
            row.Transform.LocalPosition = new Vector3(i, 0, 0);
            var cell = row.AddComponent<Cell>();
            cell.Label = "label";
            cell.Size = i;
            cell.Partner = root;
        }

        return root;
    }

    /// <summary>
    /// The classes derived from this one override both methods with empty bodies too. This gives
    /// each class targets of its own for the calls; without the overrides they would share these.
    /// </summary>
    private class Hook : Component
    {
        public virtual void Step()
        {
        }

        protected override void OnFrame()
        {
        }
    }

    private sealed class SecondHook : Hook
    {
        public override void Step()
        {
        }

        protected override void OnFrame()
        {
        }
    }

    private sealed class ThirdHook : Hook
    {
        public override void Step()
        {
        }

        protected override void OnFrame()
        {
        }
    }

    private sealed class FourthHook : Hook
    {
        public override void Step()
        {
        }

        protected override void OnFrame()
        {
        }
    }

    /// <summary>
    /// Holds a text, a number and a reference back to the root, so that a copied row has fields of
    /// different kinds.
    /// </summary>
    private sealed class Cell : Component
    {
        [Authored]
        public string Label = "";

        [Authored]
        public float Size;

        [Authored]
        public SceneObject? Partner;
    }
}
