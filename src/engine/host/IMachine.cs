namespace vrk.engine.host;

/// <summary>The computer that the program runs on.</summary>
public interface IMachine
{
    /// <summary>Memory runs short. Raised inside a frame, once until there is enough again.</summary>
    event Action? MemoryRanLow;

    /// <summary>For every thread.</summary>
    MachineFacts Facts { get; }

    /// <summary>For every thread. At most some seconds old.</summary>
    Battery Battery { get; }

    /// <summary>In bytes, by this process. For every thread.</summary>
    long MemoryUsed { get; }

    /// <summary>
    /// The text on the system's clipboard; empty if there is none, or if the program that has it doesn't answer within a second.
    /// </summary>
    string Clipboard { get; set; }

    /// <summary>Shows a web page in the player's browser. Addresses other than http and https are refused.</summary>
    /// <returns>Whether the system took the address.</returns>
    bool OpenWebPage(string address);
}
