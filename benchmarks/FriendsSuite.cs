/*
 * Finds out whether the panel of friends slows down as its contents grow, by running the same
 * measurement with 10 friends and 20 messages and then with 250 and 1000. Each run signs in to a
 * game of its own, fills the list and one conversation through messages dispatched on the session,
 * and then times frames after a change of presence and after a new line of chat. The larger run's
 * times are divided by the smaller one's, so the limits don't depend on how fast the machine is.
 */
using System.Diagnostics;
using vantrel.navigation;
using vantrel.social;
using vantrel.social.chat;
using vantrel.social.friends;
using vantrel.testing;
using vrk.core.account;
using vrk.core.chat;
using vrk.core.social;
using vrk.core.social.messages;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>The panel of friends, which costs what is in sight of it, however many friends there are and however much was said.</summary>
public sealed class FriendsSuite : ISuite
{
    private const int rounds = 60;

    public void Measure(Figures figures)
    {
        // Only the larger run gets the figures, so friends-open is recorded once, for the full
        // panel.
        var (few, many) = (measure(figures: null, friends: 10, messages: 20), measure(figures, friends: 250, messages: 1000));
        figures.Add("friends-change", many.Change / few.Change, "ratio", atMost: 2);
        figures.Add("friends-message", many.Message / few.Message, "ratio", atMost: 2);
    }

    /// <returns>How long the slowest frame takes in which a friend comes or goes, and in which somebody says something, as the median of many.</returns>
    private static (double Change, double Message) measure(Figures? figures, int friends, int messages)
    {
        // Not at home, where the news turn meanwhile.
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.CampaignSelect));
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var (session, chat) = (SessionProvider.Find(), VantrelChatProvider.Find().ChatData!);
        var known = Finder.FindOrThrow<IVantrelSocialProvider>();

        // Friends that the account already has count towards the number, so only the missing ones
        // are added.
        for (var i = known.Friends.Count; i < friends; i++)
        {
            session.DispatchOfflineMessage(new FriendAdded
            {
                Friend = new FriendRosterEntry
                {
                    AccountID = new(Guid.NewGuid()),
                    DisplayName = $"Friend {i:D3}",
                    Status = FriendListStatus.Friends,
                    Presence = "Online",
                },
            });
        }

        var friend = known.Friends[^1];
        chat.Talk(friend);

        for (var i = 0; i < messages; i++)
        {
            say(session, friend, i);
        }

        game.Settle();

        if (figures is not null)
        {
            Rest.Measure(figures, "friends-open", game);
        }

        var isAway = false;
        // The presence flips each time, first to Away and then to Online, so that each round
        // brings a real change.
        var change = median(
            game, () => session.DispatchOfflineMessage(new FriendPresence { AccountID = friend.AccountID, Presence = (isAway = !isAway) ? "Away" : "Online" }));
        // Each round adds a line, so the conversations grow by 60 meanwhile, from 20 to 80 and
        // from 1000 to 1060.
        return (change, median(game, () => say(session, friend, 0)));
    }

    private static void say(SessionProvider session, Friend friend, int number) => session.DispatchOfflineMessage(new NotifyPrivateChat
    {
        UserInfo = new ChatUserInfo { AccountID = friend.AccountID, DisplayName = friend.Screenname },
        ToUserInfo = new ChatUserInfo { AccountID = AccountProvider.Find().Account.AccountID },
        Message = $"This is line {number} of a long conversation.",
        TargetWasOnline = true,
    });

    private static double median(HeadlessGame game, Action happening)
    {
        var times = new List<double>();

        for (var i = 0; i < rounds; i++)
        {
            var worst = 0.0;
            happening();

            // The work may fall into a later frame than the first, so four are run and the slowest
            // counts. The dispatch itself comes before the clock starts and is not measured.
            for (var frame = 0; frame < 4; frame++)
            {
                var start = Stopwatch.GetTimestamp();
                game.Engine.RunFrame(HeadlessGame.FrameTime);
                worst = Math.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            times.Add(worst);
        }

        return times.Order().ElementAt(rounds / 2);
    }
}
