namespace vantrel.server.sessions;

/// <summary>How far a client has come. Each message has its stage, so that one out of turn shows.</summary>
internal enum Stage
{
    Connected,

    /// <summary>It has its session and knows the options.</summary>
    Granted,

    /// <summary>It knows the ways to prove who the player is, and may try them until one works.</summary>
    SigningIn,

    SignedIn,
}
