namespace vrk.platform;

/// <summary>A player, as others see them.</summary>
public interface IUserEntry
{
    string? AccountID { get; }

    /// <summary>The screen name and what tells it from equal ones.</summary>
    string Username { get; }

    string ScreenName { get; }

    bool Online { get; }
}
