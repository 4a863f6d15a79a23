namespace vrk.engine.host;

/// <summary>The devices that the player uses, as <see cref="Input"/> needs them. The game asks that class.</summary>
public interface IInputDevices
{
    /// <summary>Whether a keyboard on the screen covers a part of it.</summary>
    bool IsScreenKeyboardShown { get; }

    /// <summary>Tells the input what happened since the last call, in order.</summary>
    void Read(Input input);

    /// <summary>From now on keys also produce text. Input methods put their windows beside the caret.</summary>
    /// <param name="caret">In pixels from the lower left corner of the screen.</param>
    /// <param name="isSecret">Whether it is a password, which input methods shouldn't show, change or learn. It stays so until the text ends.</param>
    void BeginText(in Rect caret, bool isSecret);

    void EndText();

    /// <summary>Runs a gamepad's motors with strengths from 0 to 1; the new strengths replace those before.</summary>
    /// <param name="gamepad">The number that the host gave it.</param>
    /// <param name="low">The heavy motor on the left.</param>
    /// <param name="high">The light one on the right.</param>
    /// <param name="seconds">May be infinite.</param>
    void Vibrate(int gamepad, float low, float high, double seconds);
}
