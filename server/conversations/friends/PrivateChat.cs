using vantrel.server.accounts;
using vantrel.server.conversations.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.notifications;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>
/// A player says something: in a match to their opponent, one of their emotes by its place or a sound that everybody can make; else to a
/// friend, whatever they like. That waits until the friend has read it, and nothing of it is written into the journal.
/// </summary>
internal sealed class PrivateChat : Request
{
    private const string sound = "emote.hmm";
    private const int longestMessage = 500;
    private const int longestDeck = 16 * 1024;

    /// <summary>Of each friend, so that none of them keeps the others from being heard.</summary>
    private const int mostWaiting = 200;

    public override bool IsSecret => true;

    public required Guid AccountID { get; init; }

    public required string Message { get; init; }

    public string? Purpose { get; init; }

    public override object Refuse(string reason) => new FriendError(reason);

    protected override void Answer(Session session, Account account)
    {
        if (Purpose is null or "Deck")
        {
            talk(session, account);
            return;
        }

        var isEmote = Purpose == "Emote_Key" && VantrelSetAvatarEmotes.Places.Contains(Message);
        var isSound = Purpose == "Emote" && Message == sound;

        if ((isEmote || isSound) && session.Server.Matches.Of(account) is var (match, seat) && match.Game.Players[1 - seat].AccountID == AccountID)
        {
            match.Post(() => match.Table.Speak(seat, new VantrelEmote(account.ID, Message, isEmote ? "Key" : "Emote")), session, seat);
        }
    }

    private void talk(Session session, Account account)
    {
        var server = session.Server;
        server.Features.Expect("Social");

        if (Message.Length > (Purpose is null ? longestMessage : longestDeck))
        {
            throw new RefusedException("friend.message.long");
        }

        if (!server.Friends.Messages.TryGoOn(account))
        {
            throw new RefusedException("friend.messages.many");
        }

        if (server.Accounts.Find(AccountID) is not { } friend || !server.Friends.Are(account, friend))
        {
            throw new RefusedException("friend.account.not.found");
        }

        if (server.Companions.Find(AccountID) is { } companion)
        {
            server.Companions.Talk.Hear(companion, account, Message, Purpose);
            return;
        }

        // Clients show what they send themselves, and only need to hear that it hasn't arrived.
        var now = server.Time.GetUtcNow().ToUnixTimeMilliseconds();
        var said = new NotifyPrivateChat(ChatUserInfo.Of(account), ChatUserInfo.Of(friend), Message, Purpose, now);

        // Whoever has only lost their line finds it when they come back, however late.
        if (server.Registry.Of(friend) is null or { IsOver: true })
        {
            session.Send(said with { TargetWasOnline = false });
        }
        else if (Notices.CountOf(friend, account) >= mostWaiting)
        {
            throw new RefusedException("friend.messages.many");
        }
        else
        {
            server.Notices.Send(friend, said);
        }
    }
}

internal sealed record VantrelEmote(Guid Player, string Emote, string Purpose);

internal sealed record NotifyPrivateChat(
    ChatUserInfo UserInfo, ChatUserInfo ToUserInfo, string Message, string? Purpose, long SaidAt, bool TargetWasOnline = true);
