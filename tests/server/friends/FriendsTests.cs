/*
 * Checks what players can do to and say to each other as friends: invite, accept, block, remove,
 * write, and see who is there. Raw clients send single messages and wait for the answer by its
 * name, while the server's own objects set up friendships and show what was kept for somebody who
 * is away. The constructor makes three accounts on a server that the helpers share, and since
 * xUnit creates the class anew for each test, nothing carries over. Refusals come back as a
 * FriendError, whose identifier the tests compare.
 */
using System.Net;
using System.Text.Json.Nodes;
using vantrel.server.conversations.friends;
using vantrel.server.friends;
using vantrel.server.notifications;
using vrk.testing;

namespace vantrel.server.tests.friends;

public sealed class FriendsTests : IDisposable
{
    /// <summary>
    /// What a player reads both when nobody has that name and when somebody has blocked them. The
    /// tests compare with this one value to show that the two can't be told apart.
    /// </summary>
    private const string unknown = "friend.account.not.found";

    /// <summary>
    /// Started before the constructor's body runs, which needs it to make the accounts.
    /// </summary>
    private readonly LocalServer server = LocalServer.Start();

    public FriendsTests()
    {
        foreach (var name in (string[])["annabel", "benedict", "catalina"])
        {
            server.MakeAccount(name, "secret", "returning-player");
        }
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task WhoeverAccepts_IsAFriend_AndBothSeeEachOtherComeAndGo()
    {
        using var ann = await RawClient.SignIn(server, "annabel");
        // Neither the capitals nor the missing session of Benedict get in the way. Until he
        // accepts, Ann's list shows the name as she typed it, and afterwards the name of his
        // account.
        await ann.Send("CreateFriendInvitation", new JsonObject { ["displayName"] = "BENEDICT+0002" });
        Assert.Equal(("Invited", "BENEDICT+0002"), entry(await ann.HearOf("FriendAdded")));
        // He isn't signed in, so the invitation has to be kept for him as a notification.
        Assert.Contains("FriendInvitation", Assert.Single(server.NotificationsOf("benedict")));

        using (var ben = await RawClient.SignIn(server, "benedict"))
        {
            await ben.Send("AcceptFriendInvitation", account("annabel"));
            Assert.Equal(("Friends", "annabel"), entry(await ben.HearOf("FriendAdded")));
            Assert.Equal(("Friends", "benedict"), entry(await ann.HearOf("FriendAdded")));
            await ben.Send("SetCurrentPresence", new JsonObject { ["status"] = "Away" });
            Assert.Equal("Away", (string)(await ann.HearOf("FriendPresence"))["presence"]!);
            // Saying the same status again must not reach friends. If it did, the next presence
            // that Ann hears below would be a second "Away" and not "Offline".
            await ben.Send("SetCurrentPresence", new JsonObject { ["status"] = "Away" });
            await ben.HearOf("FriendPresence");
            server.SessionOf("benedict")!.End("He leaves.");
        }

        Assert.Equal("Offline", (string)(await ann.HearOf("FriendPresence"))["presence"]!);
        await ann.Send("RemoveFriend", account("benedict"));
        await ann.HearOf("FriendRemoved");
        // Looks for one name instead of an empty roster, because an account has friends from the
        // start whom the computer plays.
        Assert.DoesNotContain("benedict", (await roster(ann)).Select(static one => one.Name));
        Assert.Empty(server.Complaints);
    }

    /// <summary>A match that ends and its player who goes home both say how they are. Friends would go by whatever is said last.</summary>
    [Fact]
    public async Task WhatFriendsHearOfAPlayer_IsHowTheyAreNow()
    {
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        var (session, account) = (server.SessionOf("ann")!, server.Accounts.Find("ann")!);
        session.Presence = "Away";
        await account.Database.Together(() =>
        {
            // It waits for the database by then.
            var telling = Task.Run(() => server.Friends.TellFriends(account));
            // Gives the task up to 100 ms to reach the database, which is held here, and goes on
            // although it isn't done. The presence changes while it waits.
            Task.WaitAny([telling], 100);
            session.Presence = "Online";
            // The task is handed out and not awaited in here, because it can't finish while the
            // database is held.
            return telling;
        });
        // TellFriends has to read the presence once it has the database. Had it read it before
        // waiting, Ben would hear "Away" last.
        Assert.Equal("Online", (string)(await ben.HearOf("FriendPresence"))["presence"]!);
    }

    [Fact]
    public async Task TwoWhoInviteEachOther_AreFriendsAtOnce()
    {
        using var ann = await RawClient.SignIn(server, "annabel");
        using var ben = await RawClient.SignIn(server, "benedict");
        // Sent at the same time, so either invitation may come first. The second one counts as a
        // yes to the first, whichever it is.
        await Task.WhenAll(
            ann.Send("CreateFriendInvitationWithAccountID", account("benedict")), ben.Send("CreateFriendInvitationWithAccountID", account("annabel")));

        foreach (var client in (RawClient[])[ann, ben])
        {
            // The client whose invitation came first may hear "Invited" before "Friends", so other
            // entries are skipped.
            while (entry(await client.HearOf("FriendAdded")).Status != "Friends")
            {
            }
        }
    }

    [Fact]
    public async Task WhoeverIsBlocked_GetsNothingThrough_AndIsToldTheSameAsForNobody()
    {
        server.Befriend("annabel", "benedict");
        using var ann = await RawClient.SignIn(server, "annabel");
        using var ben = await RawClient.SignIn(server, "benedict");
        await ann.Send("BlockFriend", account("benedict"));
        await ann.HearOf("FriendRemoved");
        await ann.HearOf("FriendAdded");
        await ann.HearOf("FriendBlocked");
        // Ben is told no more than that a friend is gone. Hearing it also means that the block is
        // in force before he tries anything.
        await ben.HearOf("FriendRemoved");

        // Three ways to reach Ann follow: by identifier, by name and by message. Each must give
        // the answer that a name nobody has would give.
        await ben.Send("CreateFriendInvitationWithAccountID", account("annabel"));
        Assert.Equal(unknown, await refusal(ben));
        await ben.Send("CreateFriendInvitation", new JsonObject { ["displayName"] = "annabel+0001" });
        Assert.Equal(unknown, await refusal(ben));
        await ben.Send("PrivateChat", said("annabel", "Hello?"));
        Assert.Equal(unknown, await refusal(ben));

        // Whoever invites somebody wants to hear of them again.
        await ann.Send("CreateFriendInvitationWithAccountID", account("benedict"));
        await ann.HearOf("FriendUnblocked");
        // This works only if Ann's invitation lifted the block and also counts as an open
        // invitation.
        await ben.Send("AcceptFriendInvitation", account("annabel"));
        await ben.HearOf("FriendAdded");
    }

    /// <summary>Nobody can tell the player which number belongs to their name.</summary>
    [Fact]
    public async Task FriendWhomTheComputerPlays_ComesBack_AfterAGoodbye()
    {
        using var ann = await RawClient.SignIn(server, "annabel");
        // Nobody was befriended in this test, so the first friend is one whom the computer plays.
        var friend = server.Friends.Of(server.Accounts.Find("annabel")!)[0];
        await ann.Send("RemoveFriend", new JsonObject { ["accountID"] = friend.ID });
        await ann.HearOf("FriendRemoved");
        var name = People.NameOf(friend);
        // The name is typed without its spaces and with a number that nobody told the player:
        // "Mary Ann" would become "MaryAnn+0204". It has to be found by the name alone, and the
        // friend is back without having to accept.
        await ann.Send("CreateFriendInvitation", new JsonObject { ["displayName"] = $"{name.Replace(" ", "", StringComparison.Ordinal)}+0204" });
        Assert.Equal(("Friends", name), entry(await ann.HearOf("FriendAdded")));
    }

    [Fact]
    public async Task WhatNobodyHasAllowed_IsRefused()
    {
        using var ann = await RawClient.SignIn(server, "annabel");
        // Benedict has an account but hasn't invited anybody, so there is nothing to accept.
        await ann.Send("AcceptFriendInvitation", account("benedict"));
        Assert.Equal("friend.invitation.over", await refusal(ann));
        await ann.Send("PrivateChat", said("benedict", "Hello?"));
        Assert.Equal(unknown, await refusal(ann));
        await ann.Send("CreateFriendInvitation", new JsonObject { ["displayName"] = "nobody+0099" });
        Assert.Equal(unknown, await refusal(ann));

        // Starts from the friends that the account already has. With 4 of them and a Most of 10,
        // it would add friend4 to friend9, and the list would be full.
        for (var i = server.Friends.Of(server.Accounts.Find("annabel")!).Count; i < vantrel.server.friends.Friends.Most; i++)
        {
            server.MakeAccount($"friend{i}", "secret", "returning-player");
            server.Befriend("annabel", $"friend{i}");
        }

        await ann.Send("CreateFriendInvitationWithAccountID", account("benedict"));
        Assert.Equal("friend.full", await refusal(ann));
    }

    [Fact]
    public async Task Messages_ReachFriends_AndOnlyWhatDoesNotComesBack()
    {
        server.Befriend("annabel", "benedict");
        using var ann = await RawClient.SignIn(server, "annabel");

        using (var ben = await RawClient.SignIn(server, "benedict"))
        {
            await ann.Send("PrivateChat", said("benedict", "<b>Hello"));
            // The payload is JSON written into a string, so it has to be parsed a second time. The
            // message arrives as it was typed, markup included.
            var heard = JsonNode.Parse((string)(await ben.HearOf("Notification"))["payload"]!)!["value"]!;
            Assert.Equal(
                ("<b>Hello", "annabel", true), ((string)heard["message"]!, (string)heard["userInfo"]!["displayName"]!, (bool)heard["targetWasOnline"]!));

            // He is in a tunnel, and finds it when he comes back.
            var session = server.SessionOf("benedict")!;
            session.Cut();
            // The line must be gone before Ann writes, or the message could still go out over it
            // and wouldn't have to be kept.
            Patience.WaitFor(() => !session.HasLine);
            await ann.Send("PrivateChat", said("benedict", "Hello?"));
            // Asked for its answer alone: once it is here, the server has taken in the message
            // that Ann sent before, and the session may end.
            await roster(ann);
            session.End("He doesn't come back.");
            // Both messages are kept in the order they were written, even the one that his client
            // has already heard.
            Assert.Equal(["<b>Hello", "Hello?"], server.NotificationsOf("benedict").Select(static one => (string)JsonNode.Parse(one)!["value"]!["message"]!));
        }

        // Other news of him may come first, so Ann listens until he counts as offline. Before
        // that, her message could still meet a session.
        while ((string)(await ann.HearOf("FriendPresence"))["presence"]! != "Offline")
        {
        }

        await ann.Send("PrivateChat", said("benedict", "Are you there?"));
        // With nobody there to hear it, the message comes back to its writer, marked as having
        // found nobody online.
        Assert.False((bool)(await ann.HearOf("NotifyPrivateChat"))["targetWasOnline"]!);
        await ann.Send("PrivateChat", said("benedict", new string('a', 501)));
        Assert.Equal("friend.message.long", await refusal(ann));

        for (var i = 0; i < 20; i++)
        {
            await ann.Send("PrivateChat", said("benedict", "Are you there?"));
        }

        // One of the twenty has to be refused, and it doesn't matter which. The error about the
        // long message has been read already, so it can't be taken for this one.
        Assert.Equal("friend.messages.many", await refusal(ann));
    }

    /// <summary>Their friend plays, and may not want to read any of it.</summary>
    [Fact]
    public async Task WhoeverWritesTooMuch_KeepsNobodyElse_FromBeingHeard()
    {
        server.Befriend("annabel", "benedict");
        server.Befriend("catalina", "benedict");
        using var ann = await RawClient.SignIn(server, "annabel");
        using var ben = await RawClient.SignIn(server, "benedict");
        using var cat = await RawClient.SignIn(server, "catalina");
        var (writer, reader) = (server.Accounts.Find("annabel")!, server.Accounts.Find("benedict")!);

        for (var i = 0; i < 200; i++)
        {
            // Puts the messages straight into what is kept for Benedict, without sending them. Ann
            // has sent nothing so far, so her refusal comes from how many of hers he has, not from
            // how fast she writes.
            Notices.Keep(reader, new NotifyPrivateChat(ChatUserInfo.Of(writer), ChatUserInfo.Of(reader), "Hey!", Purpose: null, SaidAt: 0));
        }

        await ann.Send("PrivateChat", said("benedict", "Hey!"));
        Assert.Equal("friend.messages.many", await refusal(ann));
        await cat.Send("PrivateChat", said("benedict", "Are you there?"));
        // Catalina's message is the first that he hears, so what Ann filled up counts against her
        // and not against other writers.
        Assert.Contains("Are you there?", (string)(await ben.HearOf("Notification"))["payload"]!);
    }

    /// <summary>The identifier of an account is known to all friends of its player.</summary>
    [Fact]
    public async Task OnlyAnAccountsOwnPlayer_ConfirmsItsAddress_AndSendsInvitations()
    {
        var token = await Web.Token(server, "annabel", "secret");
        var path = $"/account/v1/resendVerifyEmail?accountID={id("benedict")}";
        Assert.Equal(HttpStatusCode.Forbidden, (await Web.Get(server, path, "vrk_platform_token", token.ToJsonString())).Status);
        Assert.Equal(
            (HttpStatusCode.OK, "OK"),
            await Web.Get(server, $"/account/v1/resendVerifyEmail?accountID={id("annabel")}", "vrk_platform_token", token.ToJsonString()));

        // The token is cloned because a JsonNode can have just one parent: put into a body as it
        // is, it couldn't go into the next. NotImplemented shows that the token and the feature
        // were both accepted.
        Assert.Equal(HttpStatusCode.NotImplemented, await invite(token.DeepClone()));
        server.SwitchFeature("friendreferralfeature", open: false);
        Assert.Equal(HttpStatusCode.Forbidden, await invite(token.DeepClone()));
        // Open again, so that the last refusal comes from the signature and not from the closed
        // feature.
        server.SwitchFeature("friendreferralfeature", open: true);
        token["signature"] = "forged";
        Assert.Equal(HttpStatusCode.Forbidden, await invite(token));
        // Of the three calls to invite, just one leaves an entry.
        Assert.Single(server.Feedback);

        async Task<HttpStatusCode> invite(JsonNode from)
        {
            using var body = new StringContent(
                new JsonObject { ["from"] = from, ["to"] = "luna@example.org", ["message"] = "Come!", ["locale"] = "en_US" }.ToJsonString());
            return (await Web.Post(server, "/account/v1/vantrel/sendInvitationEmail", body)).Status;
        }
    }

    private static async Task<string> refusal(RawClient client) => (string)(await client.HearOf("FriendError"))["msg"]!["id"]!;

    private static (string Status, string Name) entry(JsonNode added) => ((string)added["friend"]!["status"]!, (string)added["friend"]!["displayName"]!);

    /// <summary>
    /// Also serves as a sign that the server has dealt with what the same client sent before.
    /// </summary>
    private static async Task<IEnumerable<(string Status, string Name)>> roster(RawClient client)
    {
        await client.Send("GetFriendRoster");
        return (await client.HearOf("FriendRoster"))["roster"]!.AsArray().Select(static one => ((string)one!["status"]!, (string)one["displayName"]!));
    }

    private Guid id(string username) => server.Accounts.Find(username)!.ID;

    private JsonObject account(string username) => new() { ["accountID"] = $"{id(username)}" };

    private JsonObject said(string username, string message) => new() { ["accountID"] = $"{id(username)}", ["message"] = message };
}
