using System.Runtime.InteropServices;
using vrk.engine.host;

namespace vrk.engine.input;

public sealed class Keyboard
{
    /// <summary>In seconds, how long an input method may take to send what was taken from it.</summary>
    private const double longestEcho = 0.5;

    private readonly IInputDevices devices;
    private readonly Clock clock;
    private readonly Buttons keys = new((int)Key.CapsLock + 1);
    private readonly List<Keystroke> strokes = [];
    private Rect caret;
    private bool isSecret;

    /// <summary>What was last taken from an input method before it had finished. Some still send it then.</summary>
    private string taken = "";
    private double takenAt;

    internal Keyboard(IInputDevices devices, Clock clock) => (this.devices, this.clock) = (devices, clock);

    public bool AnyIsHeld => keys.HeldCount > 0;

    /// <summary>What was typed since the last frame, in order: for text fields. Text comes only while <see cref="TakesText"/>.</summary>
    public ReadOnlySpan<Keystroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    /// <summary>All text typed since the last frame.</summary>
    public string TypedText { get; private set; } = "";

    public Composition Composition { get; private set; } = Composition.None;

    /// <summary>Whether keys produce text, and input methods work.</summary>
    public bool TakesText { get; private set; }

    /// <summary>Whether a keyboard on the screen covers a part of it.</summary>
    public bool IsOnScreen => devices.IsScreenKeyboardShown;

    public bool IsHeld(Key key) => keys.IsHeld((int)key);

    public bool WentDown(Key key) => keys.WentDown((int)key);

    public bool WentUp(Key key) => keys.WentUp((int)key);

    /// <summary>Called by a text field when it gets the focus, and whenever its caret moved.</summary>
    /// <param name="caret">In pixels from the lower left corner of the screen.</param>
    /// <param name="isSecret">Whether it is for a password.</param>
    public void BeginText(in Rect caret, bool isSecret = false)
    {
        if (this.isSecret != isSecret)
        {
            EndText();
        }

        if (!TakesText || this.caret != caret)
        {
            TakesText = true;
            (this.caret, this.isSecret) = (caret, isSecret);
            devices.BeginText(caret, isSecret);
        }
    }

    /// <summary>Ends a composition whose words are to be kept.</summary>
    /// <returns>They, or nothing.</returns>
    public string TakeComposition()
    {
        var written = Composition.Text;

        if (written.Length > 0)
        {
            EndText();
            (taken, takenAt) = (written, clock.Unscaled);
        }

        return written;
    }

    /// <summary>Drops a composition.</summary>
    public void EndText()
    {
        if (TakesText)
        {
            TakesText = false;
            Composition = Composition.None;
            devices.EndText();
        }
    }

    internal void BeginFrame()
    {
        keys.BeginFrame();
        strokes.Clear();
        TypedText = "";
    }

    internal void Press(Key key)
    {
        taken = "";
        strokes.Add(new Keystroke(key, "")
        {
            HasShift = IsHeld(Key.Shift),
            IsRepeated = IsHeld(key),
            IsComposing = Composition.Text.Length > 0,

            // Where a layout has a key for further letters, systems report it as Control and Alt together.
            HasCommand = (IsHeld(Key.Control) || IsHeld(Key.Command)) && !IsHeld(Key.Alt),
        });
        set(key, held: true);
    }

    internal void Release(Key key) => set(key, held: false);

    internal void ReleaseAll()
    {
        keys.ReleaseAll();

        // Whoever goes to another window means to keep what they have begun.
        if (Composition.Text is { Length: > 0 } written)
        {
            Type(written);
            (taken, takenAt, Composition) = (written, clock.Unscaled, Composition.None);
        }
    }

    internal void Type(string text)
    {
        if (TakesText && (text != taken || clock.Unscaled > takenAt + longestEcho))
        {
            strokes.Add(new Keystroke(Key.None, text));
            TypedText += text;
        }

        taken = "";
    }

    internal void Compose(in Composition composition)
    {
        if (TakesText)
        {
            Composition = composition;
            taken = composition.Text.Length > 0 ? "" : taken;
        }
    }

    private void set(Key key, bool held)
    {
        keys.Set((int)key, held);

        if (key is >= Key.LeftShift and <= Key.RightControl)
        {
            var kind = (key - Key.LeftShift) % 4;
            keys.Set(1 + kind, IsHeld(Key.LeftShift + kind) || IsHeld(Key.RightShift + kind));
        }
    }
}
