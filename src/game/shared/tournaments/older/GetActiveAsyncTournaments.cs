namespace vantrel.tournaments.older;

/// <summary>Asks for all tournaments of the older kind.</summary>
[VrkJsonMessage]
public sealed class GetActiveAsyncTournaments;
