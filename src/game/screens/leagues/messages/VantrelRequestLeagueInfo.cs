namespace vantrel.leagues.messages;

/// <summary>Asks for the season.</summary>
[VrkJsonMessage]
public sealed class VantrelRequestLeagueInfo;
