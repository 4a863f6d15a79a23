namespace vantrel.server.matches.messages;

/// <summary>A message about one game. Which one is filled in when it is said.</summary>
internal abstract record GameMessage
{
    public Guid GameID { get; set; }
}
