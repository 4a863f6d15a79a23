using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>A player has a deck for the next game of the match.</summary>
public sealed class SideboardingPlayerCompleted : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
