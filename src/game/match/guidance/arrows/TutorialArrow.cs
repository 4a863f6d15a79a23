using vantrel.match.emotes;
using vantrel.match.selection.drag;
using vrk.core.ids;
using vrk.core.rendering;
using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.guidance.arrows;

/// <summary>
/// The one arrow that points the player at something, with the words that belong to it. In each frame whoever is shown asks for it; the
/// last one wins, and without anybody it goes.
/// </summary>
public sealed class TutorialArrow : Component
{
    private const int pieces = 14;

    /// <summary>How long it stays away after the player has let go of a card, in seconds.</summary>
    private const double rest = 0.5;

    /// <summary>How far it sways, in units of the canvas, and how often, in seconds.</summary>
    private const float reach = 6;
    private const double sway = 1.4;

    /// <summary>What stays free between it and what it points at.</summary>
    private const float gap = 8;

    /// <summary>How far it reaches into what it comes down on, in units of the canvas. Cards have nothing to read there.</summary>
    private const float depth = 64;

    /// <summary>From how far above it comes where nothing is said, in units of the canvas.</summary>
    private const float unsaid = 110;

    /// <summary>How far it goes straight at the end, in units of the canvas, so that its head tells what is meant where much lies close together.</summary>
    private const float approach = 70;

    private readonly HashSet<ArrowID> hidden = [];
    private readonly Dictionary<ArrowID, ObjectlessRenderRequester> requesters = [];
    private readonly Vector2[] points = new Vector2[pieces + 1];

    [Authored]
    private GuideWords words = null!;

    [Authored]
    private Line line = null!;

    /// <summary>On the right side of the screen words would lie over the sun or far from it, in parts of the width.</summary>
    [Authored]
    private float edge = 0.7f;

    private (string Text, string? Picture, bool? OnRight, Rect? About)? said;
    private (Rect Place, float Drop)? target;
    private string lastText = "";
    private double draggedUntil;

    /// <summary>What it points at, on the screen in pixels. Null while it is hidden.</summary>
    public Rect? Target { get; private set; }

    /// <summary>Where the words stand on the screen, in pixels. Null while nothing is said.</summary>
    public Rect? WordsArea => words.IsShown ? words.Area : null;

    private static bool isDragging => Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is not null;

    /// <summary>Shows it by a requester, which asks in each frame by <see cref="ShowText"/> and <see cref="ShowArrow"/>.</summary>
    public void AddArrow(ArrowID handle, ObjectlessRenderRequester requester)
    {
        if (hidden.Contains(handle))
        {
            requester.Dispose();
            return;
        }

        if (requesters.TryGetValue(handle, out var before) && before != requester)
        {
            before.Dispose();
        }

        requesters[handle] = requester;
    }

    /// <summary>From now on nothing is shown under the handle, also if it comes later.</summary>
    public void RemoveArrow(ArrowID handle)
    {
        hidden.Add(handle);

        if (requesters.Remove(handle, out var requester))
        {
            requester.Dispose();
        }
    }

    /// <param name="text">What is said.</param>
    /// <param name="picture">The name of the speaker's picture.</param>
    /// <param name="onRight">On which side of the board; null for the one where nothing is covered.</param>
    /// <param name="about">What it is about, on the screen.</param>
    /// <param name="voice">The sound that goes with it.</param>
    public void ShowText(string text, string? picture, bool? onRight, Rect? about, string? voice)
    {
        if (text != lastText)
        {
            words.Speak(voice);
        }

        lastText = text;
        said = (text, picture, onRight, about);
    }

    /// <param name="place">What it points at, on the screen in pixels.</param>
    /// <param name="whileDragging">Whether it stays while the player holds a card.</param>
    /// <param name="drop">
    /// From how far above it comes down on what stands between others, in units of the canvas, since it would lie over these if it came from a
    /// side; 0 if there are none.
    /// </param>
    public void ShowArrow(Rect place, bool whileDragging, float drop)
    {
        if (whileDragging || Time.Unscaled >= draggedUntil)
        {
            target = (place, drop);
        }
    }

    /// <summary>Forgets what was asked for in this frame so far.</summary>
    public void Clear() => (said, target) = (null, null);

    protected override void OnStarted() => Clear();

    protected override void OnFrame()
    {
        draggedUntil = isDragging ? Time.Unscaled + rest : draggedUntil;

        // What players say to each other stands before it.
        if (Finder.TryFind(out PlayerSpeechCoordinator? speech) && speech.SpeechActive)
        {
            return;
        }

        if (said is var (text, picture, onRight, about))
        {
            words.Show(text, picture, onRight ?? ((target?.Place ?? about) is { } subject && isFar(subject)));
        }
        else
        {
            words.Hide();
            lastText = "";
        }

        if (target is var (place, drop))
        {
            point(place, drop);
        }

        line.Object.SetActive(target is not null);
        Target = target?.Place;
        Clear();
    }

    /// <summary>Whether the words would cover it, or be too far from it.</summary>
    private bool isFar(Rect place)
    {
        var screen = Engine.Current.Host.Screen.Size;
        return place.Center.X > screen.X * edge || (place.Center.X < screen.X * (1 - edge) && place.Center.Y > screen.Y * 0.4f);
    }

    private void point(Rect place, float drop)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        var (from, to) = (onCanvas(words.Area, canvas), onCanvas(place, canvas));

        // Without words it always comes from above.
        var above = new Vector2(to.Center.X, to.YMax + (drop > 0 ? drop : unsaid));
        var start = words.IsShown ? edgeOf(from, to.Center) : above;
        var way = to.Center - start;
        var side = new Vector2(way.Y, -way.X) * 0.2f;
        var comesDown = drop > 0 && above.Y < ((RectTransform)canvas.Transform).Rect.YMax;
        var middle = comesDown && words.IsShown ? above : start + (way / 2) + (side.Y > 0 ? -side : side);
        var tip = edgeOf(to, middle);
        var back = Vector2.Normalize(middle - tip);
        tip += back * ((comesDown ? -depth : gap) + (reach * (1 + MathF.Sin((float)(Time.Now * Math.Tau / sway)))));

        var last = tip + (back * approach);

        for (var i = 0; i <= pieces; i++)
        {
            var t = i / (float)pieces;
            var between = Vector2.Lerp(middle, last, t);
            points[i] = Vector2.Lerp(Vector2.Lerp(Vector2.Lerp(start, middle, t), between, t), Vector2.Lerp(between, Vector2.Lerp(last, tip, t), t), t);
        }

        line.SetPoints(points);
    }

    private static Rect onCanvas(Rect area, Canvas canvas) =>
        Rect.FromMinMax(MozUtil.ScreenPointToCanvasPoint(area.Min, canvas), MozUtil.ScreenPointToCanvasPoint(area.Max, canvas));

    /// <summary>Where the way from the middle of an area to a point leaves it.</summary>
    private static Vector2 edgeOf(Rect area, Vector2 point)
    {
        var way = point - area.Center;
        var part = MathF.Min(area.Width / 2 / MathF.Max(MathF.Abs(way.X), 0.001f), area.Height / 2 / MathF.Max(MathF.Abs(way.Y), 0.001f));
        return area.Center + (way * MathF.Min(part, 1));
    }
}
