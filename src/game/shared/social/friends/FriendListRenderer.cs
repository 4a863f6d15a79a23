using vrk.core.ui.lists;

namespace vantrel.social.friends;

/// <summary>Shows who wants to be friends, and then the friends: first who can play, last who isn't there.</summary>
public sealed class FriendListRenderer : VersionedSubscriber<FriendsData>
{
    private static readonly Presence[] order = [Presence.Online, Presence.Away, Presence.Observing, Presence.InGame, Presence.Offline];

    /// <summary>Keeps its rows and moves them.</summary>
    [Authored]
    private ScrollGrid list = null!;

    private readonly VersionedList<DataComposition> rows = [];

    protected override void start() => list.Model = rows;

    protected override void dirtyUpdate() => rows.Set(Model!.Invitations
        .OrderBy(static invitation => invitation.Inviter.Screenname, StringComparer.CurrentCulture)
        .Select(static invitation => invitation.Composition!)
        .Concat(Model.Friends
            .OrderBy(static friend => Math.Max(0, Array.IndexOf(order, friend.CurrentStatus)))
            .ThenBy(static friend => friend.Screenname, StringComparer.CurrentCulture)
            .Select(static friend => friend.Composition!)));
}
