namespace vrk.engine.input;

/// <summary>Whose letters and signs are printed on a gamepad's buttons.</summary>
public enum GamepadKind
{
    Other,
    Xbox,
    PlayStation,
    Nintendo,
}
