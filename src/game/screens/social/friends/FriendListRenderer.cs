using vantrel.social.chat;
using vrk.core.ui.lists;

namespace vantrel.social.friends;

/// <summary>
/// Shows who wants to be friends, and then the friends: first who has written something that the player hasn't read, then who can play, last who isn't there.
/// </summary>
public sealed class FriendListRenderer : VersionedSubscriber<FriendsData>
{
    private static readonly Presence[] order = [Presence.Online, Presence.Away, Presence.Observing, Presence.InGame, Presence.Offline];

    /// <summary>Keeps its rows and moves them.</summary>
    [Authored]
    private ScrollGrid list = null!;

    private readonly VersionedList<DataComposition> rows = [];

    /// <summary>All by their names. To compare these takes long, and friends come and go more often than there are others.</summary>
    private Friend[] byName = [];
    private ulong? byNameVersion;

    /// <summary>Who has written. They stay where they are while the player answers them.</summary>
    private Friend[] writers = [];
    private ulong writersVersion;
    private ulong chatVersion;

    protected override ulong version => base.version + writersVersion;

    protected override void start() => list.Model = rows;

    protected override void modelChanged()
    {
        base.modelChanged();
        byNameVersion = null;
    }

    protected override void update()
    {
        if (Model?.Composition?.TryGetOne<ChatData>() is { } chat && chat.Version != chatVersion)
        {
            chatVersion = chat.Version;
            noteWriters(chat);
        }

        base.update();
    }

    protected override void dirtyUpdate()
    {
        if (byNameVersion != Model!.Friends.Version)
        {
            byName = [.. Model.Friends.OrderBy(static friend => friend.Screenname, StringComparer.CurrentCulture)];
            byNameVersion = Model.Friends.Version;
        }

        rows.Set(Model.Invitations
            .OrderBy(static invitation => invitation.Inviter.Screenname, StringComparer.CurrentCulture)
            .Select(static invitation => invitation.Composition!)
            .Concat(byName.OrderBy(placeOf).Select(static friend => friend.Composition!)));
    }

    private int placeOf(Friend friend) => writers.Contains(friend) ? -1 : Math.Max(0, Array.IndexOf(order, friend.CurrentStatus));

    private void noteWriters(ChatData chat)
    {
        Friend[] now =
        [
            .. writers.Where(friend => friend == chat.ActiveChatFriend)
                .Union(chat.UnreadIncomingChatMessages.Select(static message => message.Friend)),
        ];

        if (!now.SequenceEqual(writers))
        {
            writers = now;
            writersVersion++;
        }
    }
}
