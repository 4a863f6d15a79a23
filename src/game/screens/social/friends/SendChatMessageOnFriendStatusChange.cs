/*
 * Keeps the last noted status of each friend in seen, and turns a change from it into a line in
 * that friend's chat. The provider's events drive this: noteAll and note only record, while tell
 * compares, records and writes. A status has to be noted before a change from it can be told.
 */
using vantrel.social.chat;
using vrk.core.account;

namespace vantrel.social.friends;

/// <summary>Tells in the conversation with each friend when they come, go or play, whether anybody looks or not.</summary>
public sealed class SendChatMessageOnFriendStatusChange : Component
{
    private readonly Dictionary<AccountID, Presence> seen = [];
    private IVantrelSocialProvider friends = null!;

    protected override void OnStarted()
    {
        friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        friends.OnInitialized += noteAll;
        friends.OnFriendAdded += note;
        friends.OnFriendStatusChanged += tell;

        // A provider that is ready already may have raised OnInitialized before this subscribed,
        // so its friends are noted here.
        if (friends.Initialized)
        {
            noteAll();
        }
    }

    protected override void OnDestroyed()
    {
        if (friends.Exists())
        {
            friends.OnInitialized -= noteAll;
            friends.OnFriendAdded -= note;
            friends.OnFriendStatusChanged -= tell;
        }
    }

    private static string keyFor(Presence now, Presence before) => now switch
    {
        Presence.Offline => "friend.statuschange.offline",
        Presence.Online => before switch
        {
            Presence.InGame => "friend.statuschange.fromingame",
            Presence.Away => "friend.statuschange.fromaway",
            Presence.Observing => "friend.statuschange.fromobserving",
            _ => "friend.statuschange.fromoffline",
        },
        Presence.InGame => "friend.statuschange.ingame",
        Presence.Away => "friend.statuschange.away",
        Presence.Observing => "friend.statuschange.observing",
        _ => "",
    };

    private void noteAll()
    {
        // Drops whoever is no longer in the list.
        seen.Clear();

        foreach (var friend in friends.Friends)
        {
            note(friend);
        }
    }

    private void note(Friend friend) => seen[friend.AccountID] = friend.CurrentStatus;

    private void tell(Friend friend)
    {
        // A friend not noted yet is compared with their own current status, so nothing is told.
        var before = seen.GetValueOrDefault(friend.AccountID, friend.CurrentStatus);

        // Whoever comes from playing still looks at the result, and is back from their match after that.
        if (before == friend.CurrentStatus || (before, friend.CurrentStatus) == (Presence.InGame, Presence.Observing))
        {
            // Leaves seen at InGame, so InGame, Observing, Online ends with before as InGame and
            // gives "fromingame", not "fromobserving".
            return;
        }

        // Whoever comes is there first, and then does something.
        if (before == Presence.Offline && friend.CurrentStatus != Presence.Online)
        {
            // Changes the friend itself, not just the message: Offline to InGame is noted and told
            // as Online, with "fromoffline".
            friend.CurrentStatus = Presence.Online;
        }

        note(friend);
        VantrelChatProvider.Find().ChatData?.Tell(friend, L.LT(keyFor(friend.CurrentStatus, before), friend.Screenname));
    }
}
