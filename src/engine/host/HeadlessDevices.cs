namespace vrk.engine.host;

/// <summary>Devices without a player. What is done with them shows in the next frame, as with real ones.</summary>
public sealed class HeadlessDevices : IInputDevices
{
    private readonly List<Action<Input>> done = [];
    private int gamepads;

    public bool IsScreenKeyboardShown { get; set; }

    /// <summary>Where the caret is while text is taken.</summary>
    public Rect? Caret { get; private set; }

    /// <summary>Whether the text that is taken, or was last, is a password.</summary>
    public bool IsTextSecret { get; private set; }

    /// <summary>What the motors of each gamepad were last told.</summary>
    public Dictionary<int, (float Low, float High, double Seconds)> Vibrations { get; } = [];

    public void Press(Key key) => done.Add(input => input.Keyboard.Press(key));

    public void Release(Key key) => done.Add(input => input.Keyboard.Release(key));

    /// <summary>Types text, key by key where there is one for the letter.</summary>
    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
        {
            var name = letter.Value is >= '0' and <= '9' ? $"Key{letter}" : letter.ToString().ToUpperInvariant();
            var key = letter.Value == ' ' ? Key.Space : Enum.TryParse<Key>(name, out var known) ? known : Key.None;

            if (key != Key.None)
            {
                Press(key);
            }

            done.Add(input => input.Keyboard.Type(letter.ToString()));

            if (key != Key.None)
            {
                Release(key);
            }
        }
    }

    public void Compose(Composition composition) => done.Add(input => input.Keyboard.Compose(composition));

    public void MoveMouse(Vector2 position) => done.Add(input => input.Mouse.MoveTo(position));

    /// <param name="button">The button.</param>
    /// <param name="age">How many seconds before the next frame begins.</param>
    public void Press(PointerButton button, double age = 0) => done.Add(input => input.Mouse.Press(button, age));

    public void Release(PointerButton button) => done.Add(input => input.Mouse.Release(button));

    public void Scroll(Vector2 notches) => done.Add(input => input.Mouse.Turn(notches));

    /// <inheritdoc cref="Press(PointerButton, double)"/>
    public void Touch(long finger, TouchPhase phase, Vector2 position, TouchKind kind = TouchKind.Direct, double age = 0) =>
        done.Add(input => input.Touches.Take(finger, phase, position, kind, age));

    /// <returns>The number to use the gamepad by.</returns>
    public int PlugGamepad(string name = "Gamepad", GamepadKind kind = GamepadKind.Other)
    {
        var id = ++gamepads;
        done.Add(input => input.Gamepads.Plug(new GamepadMake(id, name, kind, Buttons: ~0, Axes: ~0)));
        return id;
    }

    public void UnplugGamepad(int id) => done.Add(input => input.Gamepads.Unplug(id));

    public void Press(int gamepad, GamepadButton button) => done.Add(input => input.Gamepads.Find(gamepad)?.Press(button));

    public void Release(int gamepad, GamepadButton button) => done.Add(input => input.Gamepads.Find(gamepad)?.Release(button));

    public void Move(int gamepad, GamepadAxis axis, float value) =>
        done.Add(input => input.Gamepads.Find(gamepad)?.Move(axis, value));

    /// <summary>Does what the player of a phone does who goes to another program, or comes back.</summary>
    public void SetPaused(bool paused) => done.Add(input => input.SetPaused(paused));

    public void SetFocus(bool focused) => done.Add(input => input.SetFocus(focused));

    void IInputDevices.Read(Input input)
    {
        foreach (var step in done)
        {
            step(input);
        }

        done.Clear();
    }

    void IInputDevices.BeginText(in Rect caret, bool isSecret) => (Caret, IsTextSecret) = (caret, isSecret);

    void IInputDevices.EndText() => Caret = null;

    void IInputDevices.Vibrate(int gamepad, float low, float high, double seconds) => Vibrations[gamepad] = (low, high, seconds);
}
