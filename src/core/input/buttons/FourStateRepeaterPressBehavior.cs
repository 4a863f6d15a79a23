using vrk.core.input.presses;

namespace vrk.core.input.buttons;

/// <summary>Clicks the button on its object as soon as it is pressed, and again and again while it is held.</summary>
public sealed class FourStateRepeaterPressBehavior : FourStatePressBehavior
{
    /// <summary>Before the second click, in seconds.</summary>
    [Authored]
    private float initialDelay = 0.5f;

    /// <summary>Between the others; 0 for no others.</summary>
    [Authored]
    private float interval = 0.25f;

    private int clickCount;

    protected override void update()
    {
        if (activePress is not { } press)
        {
            clickCount = 0;
        }
        else if (clickCount < wanted(press.Current.UnscaledTime - press.Down.UnscaledTime))
        {
            clickCount++;
            button.Click();
        }
    }

    /// <summary>Letting go clicks nothing more.</summary>
    protected override bool isValidUpPress(Press press) => false;

    private int wanted(float held)
    {
        var repeated = held - initialDelay;
        return repeated <= 0 && initialDelay > 0 ? 1 : (initialDelay > 0 ? 2 : 1) + (interval > 0 ? (int)(repeated / interval) : 0);
    }
}
