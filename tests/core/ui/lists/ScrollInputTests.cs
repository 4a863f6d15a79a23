/*
 * Builds small scenes on a headless screen, holds a key down for a number of frames and checks
 * where a scroll bar or an input field ends up. The key presses go through hold, which releases
 * the key again before the test looks at the result. The screen belongs to one test and is
 * disposed after it.
 */
using vrk.core.ui.lists;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.lists;

/// <summary>Inputs that move a list, or open a field, wherever the selection is.</summary>
public sealed class ScrollInputTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Steps leave only evenly spaced values: five allow 0, 0.25, 0.5, 0.75 and 1, so twelve frames
    /// get three steps far, while two allow just 0 and 1. From right to left the same key leaves
    /// the bar at 0.
    /// </summary>
    [Theory]
    [InlineData("", 0.3f)]
    [InlineData("direction='rightToLeft'", 0)]
    [InlineData("steps='5'", 0.75f)]
    [InlineData("steps='2'", 1)]
    public void HeldKey_ScrollsOn_AlsoWhereThereAreFewSteps(string bar, float expected)
    {
        screen.Game.Build<ScrollOnAxisInput>($"<ScrollOnAxisInput inputId='Horizontal'/><Object><ScrollBar {bar}/></Object>");

        // With the first two the player only comes from the pointer to the keys.
        hold(Key.RightArrow, 12);
        Assert.Equal(expected, screen.Game.Find<ScrollBar>().Value, 0.001f);
    }

    [Fact]
    public void LetGo_ItComesBackToWhereItWas()
    {
        var bar = screen.Game.Build<ScrollBar>("<ScrollBar value='0.5'/><SnapScrollOnAxisInput inputId='Horizontal'/>");
        hold(Key.RightArrow, 10);
        Assert.InRange(bar.Value, 0.7f, 0.9f);
        screen.Game.RunFrames(6);
        Assert.Equal(0.5f, bar.Value);
    }

    [Fact]
    public void ClosedField_OpensWithItsButton()
    {
        var field = screen.Game.Build<InputField>("<InputField interactable='false'/><ActivateInputFieldOnHeldButton inputID='Cancel'/>");
        screen.Game.RunFrames(2);
        Assert.False(field.IsEditing);
        hold(Key.Escape, 1);
        Assert.True(field is { Interactable: true, IsEditing: true });
    }

    /// <summary>
    /// Three frames pass before the press so that a new scene is already running, and one after the
    /// release so that the inputs can notice it.
    /// </summary>
    private void hold(Key key, int frames)
    {
        screen.Game.RunFrames(3);
        screen.Game.Host.Devices.Press(key);
        screen.Game.RunFrames(frames);
        screen.Game.Host.Devices.Release(key);
        screen.Game.RunFrame();
    }
}
