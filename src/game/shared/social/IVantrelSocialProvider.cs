using vantrel.social.friends;
using vrk.core.account;
using vrk.core.errors;
using vrk.core.serverData;
using vrk.core.social;

namespace vantrel.social;

/// <summary>The player's friends, who of them is there, and who wants to play.</summary>
public interface IVantrelSocialProvider : ISocialProvider<Presence, Friend, FriendInvite>, IAsyncData, IVersionedModel, IFriendFactory
{
    new bool Initialized { get; }

    new Friend? Self { get; }

    /// <summary>What the player has yet to answer; the reference stays the same.</summary>
    VersionedReference<FriendChallenge> CurrentChallenge { get; }

    VersionedList<Friend> OnlineFriends { get; }

    /// <summary>Nobody has more friends.</summary>
    int MaxRosterLimit { get; }

    /// <summary>Whether the player has seen in this session that they can bring friends.</summary>
    bool FriendReferralSocialCollapsed { get; set; }

    /// <summary>Whether there are no friends at all, because the server has closed that part of the game.</summary>
    bool Bulwarked { get; }

    void SendOutgoingFriendInvite(AccountID invitee, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    /// <summary>Asks a friend to play. The player chooses a deck first.</summary>
    void ChallengeFriend(Friend friend);

    /// <summary>Answers the one who wants to play, or takes back what the player has asked themselves.</summary>
    void ChallengeAccepted(bool shouldAcceptChallenge);

    /// <summary>Null if they haven't asked to be friends.</summary>
    FriendInvite? GetIncomingFriendInviteByFriend(Friend friend);
}
