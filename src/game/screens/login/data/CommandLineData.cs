namespace vantrel.login.data;

/// <summary>With what the program was started by a partner's own program, which knows the player.</summary>
public sealed class CommandLineData(long gasUserID, string gasAuthToken) : DataComponent
{
    /// <summary>0 if there is none.</summary>
    public long GASUserID => gasUserID;

    public string GASAuthToken => gasAuthToken;

    /// <summary>Keeps the token out of logs.</summary>
    public override string ToString() => $"[CommandLineData for {gasUserID}]";
}
