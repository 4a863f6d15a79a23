/*
 * Turns down another player's request, named by its path; as it is no IRequest, it starts no
 * MatchmakingState.
 */
using vrk.core.account;

namespace vrk.core.matchmaking.messages;

[VrkJsonMessage]
public sealed class RejectMatchWithSpecificClient(string path, AccountID opponentID)
{
    [JsonName("path")]
    public string Path { get; } = path;

    [JsonName("opponentID")]
    public AccountID OpponentID { get; } = opponentID;
}
