/*
 * Checks that a number picker keeps its number between its limits, greys out the button that would
 * lead beyond them, and reports each change once. Every case builds a picker with a text and two
 * buttons, plays a string of steps, and compares the text shown, the buttons still usable and the
 * numbers heard.
 */
using vrk.core.ui;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui;

public sealed class NumberPickerTests
{
    /// <summary>Whoever listens hears of each new number once, whether the player or a new limit has brought it about.</summary>
    [Theory]
    [InlineData("value='2' max='4'", "+", "3", "less more", "3")]
    [InlineData("value='2' max='4'", "+++", "4", "less", "3 4")]
    [InlineData("value='2' max='4'", "--", "1", "more", "1")]
    [InlineData("value='9' max='4'", "", "4", "less", "")]
    [InlineData("value='4' min='0' max='9'", "<", "2", "less", "2")]
    [InlineData("value='3' min='3' max='1'", "+-", "3", "", "")]
    public void Number_StaysWithinItsLimits(string members, string steps, string shown, string ways, string expected)
    {
        using var game = new HeadlessGame();
        var picker = game.Build<NumberPicker>(
            $"""
            <NumberPicker number="@number" less="@less" more="@more" {members}/>
            <Object><Text id="number"/></Object><Object name="less"><Selectable id="less"/></Object><Object name="more"><Selectable id="more"/></Object>
            """);
        var heard = new List<int>();
        // The listener comes after the building, so a start value of 9 that is cut to 4 isn't
        // heard.
        picker.OnChanged.AddListener(heard.Add);

        // From 2 with a maximum of 4, three steps up are heard as 3 and 4 only, since the third
        // changes nothing. If the minimum 3 lies above the maximum 1, the minimum wins and neither
        // button can be used.
        foreach (var step in steps)
        {
            switch (step)
            {
                case '+':
                    picker.More();
                    break;
                case '-':
                    picker.Less();
                    break;
                default:
                    // Lowering the maximum under the current 4 pulls the number down to 2, and
                    // this is heard like a step of the player.
                    picker.Max = 2;
                    break;
            }
        }

        var open = game.All<Selectable>().Where(static button => button.Interactable).Select(static button => button.Name);
        Assert.Equal((shown, ways, expected), (game.Find<Text>().Value, string.Join(' ', open), string.Join(' ', heard)));
    }
}
