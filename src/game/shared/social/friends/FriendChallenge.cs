using vrk.core.account;

namespace vantrel.social.friends;

/// <summary>Somebody wants to play against the player.</summary>
/// <param name="Path">What the server calls the request.</param>
/// <param name="OpponentID">Who it is.</param>
/// <param name="Options">What else the server says of it.</param>
public sealed record FriendChallenge(string Path, AccountID OpponentID, IReadOnlyDictionary<string, string> Options)
{
    /// <summary>Whether they are asked to a match that others will watch.</summary>
    public bool IsObserverGameRequest => Options.GetValueOrDefault("ObserveGameRequest") == "true";
}
