namespace vrk.core.demoMode;

/// <summary>A visitor wants to hear of the game.</summary>
public sealed class StoreEmail : NetworkMessageEvent
{
    [JsonName("email")]
    public string Email { get; init; } = "";
}

public sealed class StoreEmailSuccess : NetworkMessageEvent;

public sealed class StoreEmailError : NetworkMessageEvent
{
    /// <summary>What is wrong with the address.</summary>
    [JsonName("msg")]
    public string ErrorMessage { get; init; } = "";
}
