using vrk.engine.sound;

namespace vrk.engine.host;

/// <summary>
/// What the machine and its window offer to the game. The game sees devices and the system through this only. Used on
/// the main thread, but for the members that say otherwise.
/// </summary>
public interface IHost
{
    /// <summary>
    /// The player or the system wants the program to end. Raised inside a frame, from <see cref="IInputDevices.Read"/>.
    /// </summary>
    event Action? QuitRequested;

    /// <summary>Seconds on a clock that never jumps. It also moves within a frame. For every thread.</summary>
    double RealTime { get; }

    /// <summary>The machine's date and time, in the player's time zone. The player can change it at any moment.</summary>
    DateTimeOffset Now { get; }

    /// <summary>The clock by which it is given up that another machine answers. For every thread.</summary>
    TimeProvider Patience { get; }

    /// <summary>Where the player's data is kept.</summary>
    string DataFolder { get; }

    /// <summary>The bytes that still fit into <see cref="DataFolder"/>; null if the system doesn't tell.</summary>
    long? FreeSpace { get; }

    /// <summary>Where the files that ship with the program are.</summary>
    string ContentFolder { get; }

    /// <summary>The options that the program was started with and that are meant for the game, by name.</summary>
    IReadOnlyDictionary<string, string> Options { get; }

    IScreen Screen { get; }

    IWindow Window { get; }

    IInputDevices Devices { get; }

    IMachine Machine { get; }

    /// <summary>What the speakers play; null for silence. Without a working device it is read all the same.</summary>
    ISoundSource? Sound { get; set; }

    /// <summary>Returns when <see cref="RealTime"/> has come to this moment, and leaves the processor to others meanwhile.</summary>
    void RestUntil(double time);
}
