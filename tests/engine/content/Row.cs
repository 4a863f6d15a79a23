/*
 * Holds the component and helper types that the content tests fill from templates. The Event_
 * methods append a line to Calls, so a test can read which handlers ran, in what order and with
 * what argument. Rule is abstract, so a file has to name a concrete kind such as LeastRule.
 */
namespace vrk.engine.tests.content;

/// <summary>A component with a member of each kind that files can set.</summary>
public sealed class Row : Component, IRow
{
    [Authored]
    public readonly SceneEvent OnClick = new();

    [Authored]
    public readonly List<Row> Rows = [];

    [Authored]
    public string Title = "";

    [Authored]
    public int Count;

    [Authored]
    public Row? Partner;

    [Authored]
    public IRow? Face;

    [Authored]
    public SceneObject? Target;

    [Authored]
    public Transform? Place;

    [Authored]
    public Sides Sides;

    [Authored]
    public Side? Side;

    [Authored]
    public TimeSpan Wait;

    [Authored]
    public Rule? Rule;

    [Authored]
    public List<Rule> Rules = [];

    [Authored]
    public string[] Words = [];

    [Authored]
    public Curve? Fade;

    [Authored]
    private float secret;

    [Authored]
    public SceneEvent<float> OnSlide { get; } = new();

    /// <summary>
    /// Lets a test read the private authored field, which has no other way out.
    /// </summary>
    public float Secret => secret;

    public List<string> Calls { get; } = [];

    public void Event_Open() => Calls.Add("open");

    /// <summary>
    /// The invariant culture keeps the decimal point: 0.5 gives "slide 0.5" on a machine that
    /// writes commas too.
    /// </summary>
    public void Event_Slide(float value) => Calls.Add(FormattableString.Invariant($"slide {value}"));

    public void Event_Take(Row row) => Calls.Add("take " + row.Title);

    public void Event_Say(string text) => Calls.Add(text);
}

public interface IRow;

[Flags]
public enum Sides
{
    None = 0,
    Left = 1,
    TopRight = 2,
}

public enum Side
{
    Left,
    Right,
}

public abstract class Rule
{
    [Authored]
    public int Amount;
}

public sealed class LeastRule : Rule
{
    [Authored]
    public Row? Row;
}
