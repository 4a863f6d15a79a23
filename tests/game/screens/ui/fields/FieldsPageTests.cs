using vrk.core.ui.fields;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.ui.fields;

/// <summary>Plays the page of test/Toolkit that shows fields, as a player does.</summary>
public sealed class FieldsPageTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public FieldsPageTests()
    {
        game.Open("test/Toolkit");
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Fields"));
    }

    private InputField field => game.Find<InputField>("Words");

    public void Dispose() => game.Dispose();

    [Fact]
    public void DropDown_WritesItsChoiceIntoTheDataAndFollowsIt()
    {
        var course = game.Find<DropDown>("Choice");
        Assert.Equal(3, course.Value);

        game.Input.Click(course);
        game.Input.Click(game.All<DropDownItem>("Choice").Single(static row => row.Label!.Value == "East"));
        Assert.Contains("The log says: East.", game.Texts("Choice"));

        // The wind writes into the data; the drop-down only shows it.
        game.Input.Click(game.Find<Button>("Choice"));
        Assert.Contains("The log says: South.", game.Texts("Choice"));
        Assert.Equal("South", course.Label!.Value);
    }

    /// <summary>
    /// Each letter is sent as a text, unless "~" is behind it; "^" and "v" are the keys that bring old ones back, "!" sends what one of them has
    /// brought.
    /// </summary>
    [Theory]
    [InlineData("A B C ^ ^ v v", "C B C C")]
    [InlineData("A B C ^ ^ ^ ! ^ ^ v", "C B A A A B")]
    [InlineData("A B ^ ! ^ ^", "B B A")]
    [InlineData("A B C ^ ^ ! D ^ ^", "C B D B")]
    [InlineData("A B C~ v ^ ^ v v v", "C B A B C C")]
    public void OldTexts_ComeBack(string steps, string expected)
    {
        var shown = new List<string>();
        game.Input.Click(field);

        foreach (var step in steps.Split(' '))
        {
            switch (step)
            {
                case "^" or "v":
                    game.Input.Press(step == "^" ? Key.UpArrow : Key.DownArrow);
                    shown.Add(field.Text);
                    break;

                case "!":
                    game.Input.Press(Key.Return);
                    break;

                default:
                    game.Input.Type(step[..1]);

                    if (!step.EndsWith('~'))
                    {
                        game.Input.Press(Key.Return);
                    }

                    break;
            }
        }

        Assert.Equal(expected, string.Join(' ', shown));
        Assert.True(field.IsEditing);
    }

    [Fact]
    public void OldestTexts_AreForgotten()
    {
        game.Input.Click(field);

        // Twenty are kept, so the oldest is "b".
        for (var letter = 'a'; letter <= 'u'; letter++)
        {
            game.Input.Type(letter.ToString());
            game.Input.Press(Key.Return);
        }

        for (var i = 0; i < 25; i++)
        {
            game.Input.Press(Key.UpArrow);
        }

        Assert.Equal("b", field.Text);
    }

    [Fact]
    public void Field_TakesOnlyWhatItsFilterLeaves_AndItsButtonWaitsForEnoughOfIt()
    {
        var button = game.Find<Button>("Words");
        game.Input.Click(field);
        game.Input.Type("1é2😀");
        Assert.Equal(("é", false), (field.Text, button.Interactable));

        game.Input.Type("中");
        Assert.Equal(("é中", true), (field.Text, button.Interactable));

        game.Find<FilterInputWithRegex>().Enabled = false;
        game.Input.Type("3😀");
        Assert.Equal("é中3😀", field.Text);
    }

    [Fact]
    public void Panel_IsDraggedWithinItsParent_AndWhatFollowsKeepsItsHeight()
    {
        var chart = game.Find<DraggableCanvas>();
        var weight = game.Find<FollowOffset>().Transform;
        var (start, middle) = (chart.Transform.Position, game.Input.PointOf(chart));
        var from = weight.Position;

        // A drag begins at its first step, a quarter of the way.
        game.Input.Drag(middle, middle + new Vector2(60, 20));
        Assert.Equal(start + new Vector3(45, 15, 0), rounded(chart.Transform.Position));
        Assert.Equal(from + new Vector3(45, 0, 0), rounded(weight.Position));

        // The pointer leaves the table: the panel stays where it was last.
        game.Input.Drag(middle + new Vector2(45, 15), new Vector2(middle.X, 5000));
        Assert.Equal(start + new Vector3(45, 15, 0), rounded(chart.Transform.Position));
    }

    private static Vector3 rounded(Vector3 point) => new(MathF.Round(point.X, 2), MathF.Round(point.Y, 2), MathF.Round(point.Z, 2));
}
