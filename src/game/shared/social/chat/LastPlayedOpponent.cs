using vantrel.cards.archetypes;
using vantrel.social.friends;
using vrk.core.account;
using vrk.core.attributes;

namespace vantrel.social.chat;

/// <summary>Against whom the player has played last, if it wasn't the computer.</summary>
public sealed class LastPlayedOpponent(AccountComponent account) : DataComponent, IVersionedModel
{
    private readonly Attribute<AccountID> lastPlayedID = account.GetAttribute(VantrelAttributes.LastPvpOpponentID);
    private readonly Attribute<string> lastPlayedName = account.GetAttribute(VantrelAttributes.LastPvPOpponentScreenName);
    private readonly IVantrelSocialProvider socialProvider = Finder.FindOrThrow<IVantrelSocialProvider>();
    private ulong lastSocialVersion;
    private Friend? friend;

    /// <summary>What the last match was when the player asked its opponent to be friends.</summary>
    private ulong invitedAfter;

    /// <summary>Null if there is nobody.</summary>
    public AccountID? ID => lastPlayedID.Value;

    public string? ScreenName => lastPlayedName.Value;

    public ulong Version => lastPlayedID.Version + lastPlayedName.Version + socialProvider.Version + Versions.Of(IsInvited);

    /// <summary>
    /// Whether the player has asked them to be friends since this match. Nobody hears of a refusal, so whoever meets them again, or loses them
    /// as a friend, can ask once more.
    /// </summary>
    public bool IsInvited => invitedAfter == lastPlayedID.Version;

    /// <summary>Null for somebody who isn't a friend.</summary>
    public Friend? Friend
    {
        get
        {
            if (lastSocialVersion != socialProvider.Version || friend is null || !friend.AccountID.Equals(ID))
            {
                lastSocialVersion = socialProvider.Version;
                friend = socialProvider.GetFriendByAccountID(ID);
                invitedAfter = friend is null ? invitedAfter : 0;
            }

            return friend;
        }
    }

    public void NoteInvitation(AccountID opponent) => invitedAfter = opponent.Equals(ID) ? lastPlayedID.Version : 0;
}
