namespace vantrel.login.data;

/// <summary>What is still to be done once in this run of the program.</summary>
public sealed class StartUpData : DataComponent
{
    /// <summary>The opening film may still be played.</summary>
    public bool ShowMovie { get; set; } = true;

    /// <summary>The session broke off by itself, so the player signs in again without being asked.</summary>
    public bool AutoLoginFromDisconnect { get; set; }
}
