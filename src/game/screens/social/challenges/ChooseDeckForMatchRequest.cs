using vrk.core.account;

namespace vantrel.social.challenges;

/// <summary>The player has said yes to a friend, who waits for them to choose a deck.</summary>
[VrkJsonMessage]
public sealed class ChooseDeckForMatchRequest(string path, AccountID opponentID)
{
    [JsonName("path")]
    public string Path { get; } = path;

    [JsonName("opponentID")]
    public AccountID OpponentID { get; } = opponentID;
}
