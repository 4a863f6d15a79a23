using vrk.core.input.presses;

namespace vrk.core.input.buttons;

/// <summary>A button that is on or off, and changes with each click.</summary>
public sealed class FourStateToggleButton : FourStateButton
{
    [Authored]
    public bool Selected { get; set; }

    /// <summary>Whoever hears of the click finds it changed.</summary>
    public override void Click(Press? press)
    {
        Selected ^= ButtonEnabled;
        base.Click(press);
    }
}
