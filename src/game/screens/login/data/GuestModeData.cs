namespace vantrel.login.data;

/// <summary>What a phone's games service says of a player who has signed in with it.</summary>
public sealed class GuestModeData : DataComponent
{
    public bool IsPlatformGuestAccount => GuestModeID.Length > 0;

    /// <summary>How the service calls them; they may want to be called that here, too.</summary>
    public string DisplayName { get; set; } = "";

    /// <summary>Empty for everybody else.</summary>
    public string GuestModeID { get; set; } = "";
}
