using vrk.core.match;

namespace vrk.core.matchmaking;

/// <summary>Asks for a match.</summary>
public interface IRequest;

/// <summary>A request that is itself the message to the game server.</summary>
public interface IZarnRequest : IRequest;

/// <summary>A request for a certain match, which the server has announced.</summary>
public interface IRequestForGame : IZarnRequest
{
    GameID GameID { get; }
}

public interface ICancellableZarnRequest : IZarnRequest
{
    /// <summary>The message that takes the request back.</summary>
    object GetCancelMessage();
}

/// <summary>A request to other players, who can refuse it.</summary>
public interface IRequestToPlayer : ICancellableZarnRequest
{
    /// <summary>What the server calls the request. Null until it has confirmed it.</summary>
    string? Path { get; set; }
}
