using vrk.core.errors;

namespace vrk.core.matchmaking;

/// <summary>Has the player's one request for a match.</summary>
public interface IMatchmakingSource : IVersionedModel
{
    /// <summary>Null unless the player waits for a match, or is in one.</summary>
    MatchmakingState? Current { get; }

    /// <summary>Asks for a match. There can't be another request at the same time.</summary>
    MatchmakingState RequestMatch(IRequest request);

    /// <summary>As <see cref="TryCancelRequest"/>, for requests that can surely be taken back.</summary>
    void CancelRequest();

    /// <summary>Takes the request back, if that is still possible. It is over once the server says so.</summary>
    bool TryCancelRequest();

    /// <summary>Gives the request up, whatever the server makes of it.</summary>
    void TerminateRequest(ErrorInfo reason);
}
