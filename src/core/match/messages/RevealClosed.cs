namespace vrk.core.match.messages;

/// <summary>The cards that the player was shown are put away.</summary>
public sealed class RevealClosed : GameMessage
{
    [JsonName("revealID")]
    public Guid RevealID { get; set; }
}
