/*
 * Starts each scene in two window sizes with the longest texts, and looks for faults at first and
 * again after each tab is switched on. For that, findFaults goes through the visible parts in
 * drawing order and compares each control with what was drawn before it, while LongestTexts finds
 * words that are cut off. Areas are first reduced by cut to what clips leave visible. Faults are
 * gathered over all sizes and tabs and reported together.
 */
using vrk.core.input.contexts;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Every scene in the narrowest and the widest window.</summary>
public sealed class WindowSizeTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content) { ExpectsErrors = true };

    /// <summary>
    /// Folders stay part of the name, so scenes/test/Toolkit.xml becomes "test/Toolkit". ReachTests
    /// takes its cases from here, too, and compares one of them by name.
    /// </summary>
    public static TheoryData<string> Scenes
    {
        get
        {
            var folder = Path.Combine(Repository.Content, "scenes");
            return [.. Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
                .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null))];
        }
    }

    public void Dispose() => game.Dispose();

    /// <summary>No control lies under another or beyond the window's edge, and no words run under a control or out of their place, in any language.</summary>
    [Theory]
    [MemberData(nameof(Scenes))]
    public void NothingCoversAControl(string scene)
    {
        var faults = new List<string>();

        foreach (var size in (Vector2[])[LongestTexts.SmallestWindow, new(2560, 1080)])
        {
            game.Host.Screen.Size = size;
            game.Engine.Scenes.Restart(scene);
            game.RunFrame();
            LongestTexts.Show();
            game.Settle();
            // findFaults only runs as it is enumerated. AddRange does that at once, before a tab
            // changes what is on the screen.
            faults.AddRange(findFaults().Concat(LongestTexts.FindCut(game)).Select(fault => $"{size.X}x{size.Y}: {fault}"));

            // The list is made once, before the first tab is switched on, so tabs that only appear
            // on another tab's page aren't visited.
            foreach (var tab in all<Toggle>().Where(static toggle => toggle.Name.EndsWith("Tab", StringComparison.Ordinal)))
            {
                tab.IsOn = true;
                game.Settle();
                faults.AddRange(findFaults().Concat(LongestTexts.FindCut(game)).Select(fault => $"{size.X}x{size.Y}, {tab.Name}: {fault}"));
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private IEnumerable<string> findFaults()
    {
        // Leaves one unit of tolerance on each side: a window of 2560x1080 reaches from -1, -1 to
        // 2561, 1081.
        var screen = new Rect(-Vector2.One, game.Host.Screen.Size + (2 * Vector2.One));
        // While a dialog is open, only its own parts are checked. What lies behind it would
        // otherwise be reported as covered.
        var dialog = all<CreateInputContext>().LastOrDefault(static context => context.Layer > 0);
        var shown = all<Component>().Where(part => part.Enabled && (!dialog.Exists() || part.Transform.IsWithin(dialog.Transform)));
        var below = new List<(Component Part, Rect Area)>();

        // In the order in which they are drawn.
        foreach (var part in shown)
        {
            // Text counts with the area of its words and a control with its whole area. Anything
            // else gets an empty one and drops out below.
            var area = cut(part is Text text ? wordsOf(text) : part is Selectable ? ScreenPoints.AreaOf(part.Transform) : default, part.Transform);

            if (area.Width <= 0 || area.Height <= 0)
            {
                continue;
            }

            // Cards of a match lie on each other, as real ones do.
            if (part is Selectable && ScreenPoints.IsOnScreen(part.Object))
            {
                if (!screen.Contains(area.Min) || !screen.Contains(area.Max))
                {
                    yield return $"{nameOf(part)} reaches out of the window.";
                }

                // A control and its own label overlap by nature, so parts that lie within one
                // another are left out.
                foreach (var (lower, _) in below.Where(lower => lower.Area.Overlaps(area)
                    && !lower.Part.Transform.IsWithin(part.Transform)
                    && !part.Transform.IsWithin(lower.Part.Transform)
                    && hides(part, lower.Part)))
                {
                    yield return $"{nameOf(lower)} lies under {nameOf(part)}.";
                }
            }

            // Text is kept as well, since a later control may cover it, though text itself is
            // never reported as covering something.
            below.Add((part, area));
        }
    }

    /// <summary>What can be seen through, as what lies over a pile, only keeps the pointer from other controls on the screen.</summary>
    private static bool hides(Component control, Component lower) =>
        !(control.Object.TryGetComponent<Panel>(out var panel) && panel.Top.A == 0) || (lower is Selectable && ScreenPoints.IsOnScreen(lower.Object));

    /// <summary>What the clips around an object leave of an area, without its outermost pixel.</summary>
    private static Rect cut(Rect area, Transform place)
    {
        var (low, high) = (area.Min, area.Max);

        // Begins with the object itself, so that its own clip counts, too. An area from 0 to 100
        // in a clip from 20 to 60 ends up as 21 to 59. Where the two don't meet, the size turns
        // negative and findFaults skips the part.
        for (var node = place; node.Exists(); node = node.Parent)
        {
            if (node.Object.TryGetComponent<Clip>(out _))
            {
                var window = ScreenPoints.AreaOf(node);
                (low, high) = (Vector2.Max(low, window.Min), Vector2.Min(high, window.Max));
            }
        }

        return Rect.FromMinMax(low + Vector2.One, high - Vector2.One);
    }

    private static Rect wordsOf(Text text)
    {
        // The bounds of the words count from the box's upper left corner downwards, while the
        // box's own y grows upwards. So y is taken from YMax: with YMax at 50, words ending at 30
        // reach down to 20. That is why Bottom goes into the lower corner. Narrowness only
        // squeezes the width.
        var (box, words) = (text.Area, text.Lay().Bounds);
        return Rect.FromMinMax(pointOf(words.Left * text.Narrowness, words.Bottom), pointOf(words.Right * text.Narrowness, words.Top));

        Vector2 pointOf(float x, float y) => ScreenPoints.PointOf(text.Transform, new Vector2(box.XMin + x, box.YMax - y));
    }

    private static string nameOf(Component part)
    {
        var label = part.Object.GetComponentInChildren<Text>();
        return label.Exists() ? $"{part.Object.Path} \"{label.Value}\"" : part.Object.Path;
    }

    /// <summary>
    /// FindAll keeps the order of the game's list, on which findFaults relies to know what lies on
    /// top.
    /// </summary>
    private List<T> all<T>()
        where T : Component => game.All<T>().FindAll(static part => part.Object.ActiveInHierarchy);
}
