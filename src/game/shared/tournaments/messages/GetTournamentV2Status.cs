namespace vantrel.tournaments.messages;

/// <summary>Asks for all that the player has to know of tournaments.</summary>
[VrkJsonMessage]
public sealed class GetTournamentV2Status;
