namespace vantrel.server.matches.messages;

internal sealed record CreateTimer(SerializableTimer NewTimer);

/// <summary>A clock shows something else from now on.</summary>
internal sealed record ResetTimer(SerializableTimer NewTimer);

/// <summary>A clock changes at another speed.</summary>
/// <param name="Rate">In milliseconds a second; 0 stops it.</param>
internal sealed record SetRate(Guid ID, long Rate, long Timestamp);

/// <param name="InitialDuration">What it showed at <paramref name="LastModified"/>, in milliseconds.</param>
internal sealed record SerializableTimer(Guid ID, long ChangeRate, long InitialDuration, long LastModified, TimerEvent[] Events);

/// <summary>Something happens on a clock when so much is left.</summary>
internal sealed record TimerEvent(long RemainingTime, string Name);

/// <summary>A clock of a player or a match, by its name there.</summary>
internal sealed record NamedTimer(Guid ID, string Name);
