using vrk.core.account;

namespace vrk.core.matchmaking.messages;

/// <summary>Asks to watch the match that somebody plays.</summary>
[VrkJsonMessage]
public sealed class ObserveGameForAccountID(AccountID accountToObserve) : IZarnRequest
{
    [JsonName("accountToObserve")]
    public AccountID AccountToObserve => accountToObserve;
}
