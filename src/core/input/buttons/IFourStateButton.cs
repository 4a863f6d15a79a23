namespace vrk.core.input.buttons;

public interface IFourStateButton
{
    ButtonStates State { get; }

    bool ButtonEnabled { get; set; }

    /// <summary>Does what a press would do.</summary>
    void Click();
}
