/*
 * Negates the bool given to Input_BoolValue and passes it on at once, keeping no state.
 */
namespace vrk.core.binding.circuits;

/// <summary>Passes the opposite on.</summary>
public class InvertBool : Component
{
    [Authored("inverseValue")]
    public KorrinEventBool Output_InverseValue { get; } = new();

    public void Input_BoolValue(bool inputValue) => Output_InverseValue.Invoke(!inputValue);
}
