namespace vrk.core.animation.parameters;

/// <summary>Turns a bool over when some keys were held together and one of them is let go.</summary>
public sealed class ToggleParameterOnKeyPress() : ParameterSetter("ComboPressed")
{
    [Authored]
    private Key[] keyCombination = [];

    protected override void OnFrame()
    {
        var keyboard = Engine.Current.Input.Keyboard;
        var isLetGo = false;

        foreach (var key in keyCombination)
        {
            if (keyboard.WentUp(key))
            {
                isLetGo = true;
            }
            else if (!keyboard.IsHeld(key))
            {
                return;
            }
        }

        if (isLetGo)
        {
            toggle();
        }
    }
}
