namespace vantrel.login;

/// <summary>Why the gateway does not let the player in.</summary>
/// <param name="Error">Its reason.</param>
/// <param name="Callback">What helps once the player has read it.</param>
public readonly record struct LoginError(string Error, Action? Callback = null)
{
    /// <summary>How the gateway says that this version of the game is too old.</summary>
    public const string OldClient = "com.brenholtcraft.connection.service.ClientVersionNoMatch";
}
