using vantrel.input;

namespace vantrel.ui.circuits;

/// <summary>Turns the number of a <see cref="Key"/> into what players call it.</summary>
public sealed class ConvertIntToPadlinkKeyName : Component
{
    [Authored]
    public PadlinkKeyNameEvent Output_KeyName { get; } = new();

    /// <summary>A number that no key has, as another version of the game may have stored it, counts as no key.</summary>
    public void Input_IntValue(int value)
    {
        var key = Enum.IsDefined((Key)value) ? (Key)value : Key.None;
        Output_KeyName.Invoke(key.GetLocalizedName().DisplayText);
    }

    public sealed class PadlinkKeyNameEvent : SceneEvent<string>;
}
