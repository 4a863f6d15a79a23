using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player asks somebody to be friends. If that one has asked them too, they are.</summary>
internal abstract class Invitation : FriendRequest
{
    /// <summary>None for somebody who doesn't exist.</summary>
    protected abstract Account? FindInvitee(Session session, Account account);

    /// <summary>What the player reads of whom they have invited. An address tells them no more than they know.</summary>
    protected virtual string Call(Account invitee) => People.NameOf(invitee);

    protected override void Answer(Session session, Account account, Friends friends)
    {
        if (!friends.Invitations.TryGoOn(account))
        {
            throw new RefusedException("friend.invitations.many");
        }

        var invitee = FindInvitee(session, account) ?? throw new RefusedException(Unknown);

        if (invitee.ID == account.ID)
        {
            throw new RefusedException("friend.self");
        }

        var tie = friends.Between(account, invitee);

        if (tie.HasFlag(Tie.Friends))
        {
            throw new RefusedException("friend.already");
        }

        // Whoever invites somebody wants to hear of them again.
        if (tie.HasFlag(Tie.Blocks))
        {
            UnblockFriend.Unblock(session, account, invitee);
            tie &= ~Tie.Blocks;
        }

        if (tie.HasFlag(Tie.IsBlocked))
        {
            throw new RefusedException(Unknown);
        }

        // Those whom the computer plays are always glad to come back.
        if (tie.HasFlag(Tie.IsInvited) || session.Server.Companions.Find(invitee.ID) is not null)
        {
            Befriend(session, account, invitee);
            return;
        }

        if (!friends.HasRoom(account))
        {
            throw new RefusedException("friend.full");
        }

        // Once is enough, however often they ask.
        if (!tie.HasFlag(Tie.Invites))
        {
            friends.Set(account, invitee, tie | Tie.Invites);
            session.Server.Notices.Send(invitee, new FriendInvitation(ChatUserInfo.Of(account)));
        }

        session.SendOnceStored(new FriendAdded(FriendRosterEntry.Of(session.Server, invitee, "Invited") with { DisplayName = Call(invitee) }));
    }
}

/// <inheritdoc/>
internal sealed class CreateFriendInvitation : Invitation
{
    /// <summary>An e-mail address, or a name with its number.</summary>
    public required string DisplayName { get; init; }

    protected override Account? FindInvitee(Session session, Account account) => People.Find(session.Server.Accounts, account.Database, DisplayName);

    protected override string Call(Account invitee) => DisplayName;
}

/// <inheritdoc/>
internal sealed class CreateFriendInvitationWithAccountID : Invitation
{
    public required Guid AccountID { get; init; }

    protected override Account? FindInvitee(Session session, Account account) => session.Server.Accounts.Find(AccountID);
}

internal sealed record FriendInvitation(ChatUserInfo Friend);
