/*
 * Listens from OnStarted on to the input manager for presses and to each listed thing for
 * gestures. Each handler turns its event into one line and hands it to write, which puts it at the
 * top of Lines, drops the oldest and renders the page anew.
 */
using vrk.core.input.presses;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Writes down each press and what it does to some things, the latest at the top.</summary>
public sealed class InputJournal : Component
{
    private const int longest = 24;

    [Authored]
    private Text page = null!;

    [Authored]
    private List<Transform> things = [];

    public List<string> Lines { get; } = [];

    protected override void OnStarted()
    {
        InputManager.Find().AddListener<PressEvent>(writePress);

        foreach (var thing in things)
        {
            thing.AddListener<TransformPressEvent>(writeGesture);
        }
    }

    private void writePress(PressEvent raised)
    {
        var pointer = raised.Press is MousePress mouse ? mouse.Button.ToString().ToLowerInvariant() : "finger";
        // A start is placed where the press went down, any other press event where the press is
        // now.
        var (how, sample) = raised is PressStartedEvent ? ("down", raised.Press.Down)
            : (raised.Press.Abandoned ? "taken away" : "up", raised.Press.Current);
        write($"{pointer} {how} on {nameOf(sample)}");
    }

    private void writeGesture(TransformPressEvent raised)
    {
        var what = raised switch
        {
            DownEvent => "down",
            ClickedEvent click => $"click {click.Consecutive}",
            UpEvent => "up",
            LongPressStartedEvent => "long press",
            LongPressEndedEvent => "long press over",
            DragStartedEvent => "drag",
            _ => "drag over",
        };
        write($"{raised.Transform.Name}: {what}");
    }

    private string nameOf(InputSample sample)
    {
        // Covers both no hit at all and a hit whose list of transforms is empty.
        if (sample.Hit is not { Transforms: [var nearest, ..] })
        {
            return "nothing";
        }

        // The first listed thing that contains the sample gives the name; only without one does
        // the nearest transform that was hit.
        var thing = things.Find(sample.Contains);
        return thing.Exists() ? thing.Name : nearest.Name;
    }

    private void write(string line)
    {
        Lines.Insert(0, line);
        // With 25 lines this removes one from index 24; with 10 it removes none from index 10,
        // which is a valid call.
        Lines.RemoveRange(Math.Min(Lines.Count, longest), Math.Max(0, Lines.Count - longest));
        page.Value = string.Join('\n', Lines);
    }
}
