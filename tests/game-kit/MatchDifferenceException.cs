namespace vantrel.testing;

/// <summary>A message of the server is missing or wrong, or the client has misunderstood one.</summary>
public sealed class MatchDifferenceException(string message) : Exception(message);
