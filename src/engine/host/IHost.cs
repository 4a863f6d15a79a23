namespace vrk.engine.host;

/// <summary>What the machine and its window offer to the game. The game sees devices and the system through this only.</summary>
public interface IHost
{
    /// <summary>Seconds on a clock that never jumps. It also moves within a frame.</summary>
    double RealTime { get; }

    /// <summary>The machine's date and time, in the player's time zone. The player can change it at any moment.</summary>
    DateTimeOffset Now { get; }

    /// <summary>Where the player's data is kept.</summary>
    string DataFolder { get; }

    /// <summary>Where the files that ship with the program are.</summary>
    string ContentFolder { get; }
}
