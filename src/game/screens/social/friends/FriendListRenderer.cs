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

    /// <summary>All by their names. To compare these takes long, and friends come and go more often than there are others.</summary>
    private Friend[] byName = [];
    private ulong? byNameVersion;

    protected override void start() => list.Model = rows;

    protected override void modelChanged()
    {
        base.modelChanged();
        byNameVersion = null;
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
            .Concat(byName.OrderBy(static friend => Math.Max(0, Array.IndexOf(order, friend.CurrentStatus))).Select(static friend => friend.Composition!)));
    }
}
