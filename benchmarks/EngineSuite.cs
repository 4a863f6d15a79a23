using SkiaSharp;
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
    }

    private static void emptyHooks(Figures figures)
    {
        using var game = new HeadlessGame();
        var hooks = new Hook[10_000];

        for (var i = 0; i < hooks.Length; i++)
        {
            // Several classes, as in a game: with one alone the compiler replaces the virtual call by a guess.
            hooks[i] = (i % 4) switch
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
        game.Add<EventSystem>().Object.AddComponent<StandardInput>();
        var list = SceneObject.WithRect("list", canvas.Transform);
        list.AddComponent<ScrollArea>().Content = makeButtons(list.Transform, 500);
        game.Host.Devices.MoveMouse(new Vector2(960, 540));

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
        var template = game.Engine.Scenes.MakeInert(() => makeRows(new SceneObject("root"), 99));

        figures.Ratio(
            "template-copy", 3, () => template.Copy().DestroyNow(), () => makeRows(new SceneObject("root"), 99).DestroyNow());
    }

    /// <summary>60 cards whose faces are ready, one of which moves, so that the picture has to be drawn.</summary>
    private static void cardsFrame(Figures figures)
    {
        using var game = new HeadlessGame();
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        var drawing = game.Engine.Drawing;
        drawing.SetScreenSize(new Vector2(1280, 720));
        drawing.DrawsStillsAtOnce = true;
        var canvas = SceneObject.WithRect("canvas");
        canvas.AddComponent<Canvas>().ReferenceHeight = 720;
        var cards = new List<RectTransform>();

        for (var i = 0; i < 60; i++)
        {
            cards.Add(makeCard(canvas.Transform, new Vector2((i % 12 * 104) - 572, (i / 12 * 140) - 280)));
        }

        using var picture = drawFace(new SKImageInfo(100, 136, SKColorType.Rgba8888, SKAlphaType.Premul));
        var places = cards.ConvertAll(card => new SKPoint(card.Position.X - 50, 720 - card.Position.Y - 68));
        var sampling = new SKSamplingOptions(SKFilterMode.Linear);
        var turn = 0;

        figures.Ratio(
            "cards-frame",
            1.3,
            () =>
            {
                var card = cards[turn++ % 60];
                card.LocalPosition += new Vector3(0, 0, turn % 2 == 0 ? 1 : -1);
                game.Engine.RunFrame(HeadlessGame.FrameTime);
                drawing.Paint(surface.Canvas);
            },
            () =>
            {
                surface.Canvas.Clear(new SKColor(0x12, 0x14, 0x1C));

                foreach (var place in places)
                {
                    surface.Canvas.DrawImage(picture, place, sampling);
                }
            });
    }

    private static SKImage drawFace(SKImageInfo info)
    {
        using var surface = SKSurface.Create(info);
        using var paint = new SKPaint { Color = SKColors.Firebrick, IsAntialias = true };
        surface.Canvas.DrawRoundRect(0, 0, info.Width, info.Height, 8, 8, paint);
        return surface.Snapshot();
    }

    private static RectTransform makeCard(Transform canvas, Vector2 place)
    {
        var card = SceneObject.WithRect("card", canvas);
        var rect = (RectTransform)card.Transform;
        rect.SizeDelta = new Vector2(100, 136);
        rect.AnchoredPosition = place;
        card.AddComponent<Still>();
        var panel = card.AddComponent<Panel>();
        panel.Top = Color.Parse("#C8452F");
        panel.Radius = 8;
        var name = SceneObject.WithRect("name", card.Transform).AddComponent<Text>();
        name.Value = "Ashen Courser";
        return rect;
    }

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
