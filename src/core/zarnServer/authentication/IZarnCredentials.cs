namespace vrk.core.zarnServer.authentication;

// What each way to sign in has to know, whoever keeps it.

/// <summary>A user name and a password, of which old servers get a digest.</summary>
public interface IDigestCredentials : ICredentials
{
    string Username { get; }

    string Password { get; }
}

public interface IPlatformCredentials : ICredentials
{
    /// <summary>The account service's token, as JSON.</summary>
    string Token { get; }
}

public interface IGASCredentials : ICredentials
{
    long UserID { get; }

    string Token { get; }
}

/// <summary>The guest of a device.</summary>
public interface IGuestGASCredentials : ICredentials
{
    /// <summary>The device whose guest plays.</summary>
    string UniqueID { get; }
}

/// <summary>A mobile account of a partner.</summary>
public interface IMobileGASCredentials : ICredentials
{
    /// <summary>The partner's identifier of the user.</summary>
    string MobileID { get; }

    /// <summary>The partner's token.</summary>
    string Token { get; }

    /// <summary>The social network through which the player signed in, if any.</summary>
    string? Social { get; }

    string DeviceID { get; }
}
