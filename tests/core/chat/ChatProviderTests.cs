/*
 * Checks that private messages outlast a restart of the game for the player who got them and stay
 * hidden from another. Each signIn restarts into an empty scene, adds the services anew and
 * connects a new session, so the history that find reads has to come from somewhere that survives
 * the restart.
 */
using vrk.core.account;
using vrk.core.chat;
using vrk.core.tests.settings;
using vrk.testing;

namespace vrk.core.tests.chat;

public sealed class ChatProviderTests
{
    /// <summary>When a session is lost the game begins anew, in the same window.</summary>
    [Fact]
    public void WhatWasSaid_IsThereForThePlayerWhoComesBack_AndForNobodyElse()
    {
        using var game = new HeadlessGame();
        game.Write("scenes/again", "<Scene/>");
        var friend = new AccountID(Guid.NewGuid());
        signIn(TestAccounts.Ann).Receive(new NotifyPrivateChat { UserInfo = new() { AccountID = friend }, Message = "Tomorrow?", TargetWasOnline = true });
        Assert.Equal([("Tomorrow?", true)], find());

        // The same player returns first, then another comes between, so that Ann's messages must
        // be both hidden from Bob and kept for her. They stay unread throughout.
        signIn(TestAccounts.Ann);
        Assert.Equal([("Tomorrow?", true)], find());
        signIn(TestAccounts.Bob);
        Assert.Empty(find());
        signIn(TestAccounts.Ann);
        Assert.Equal([("Tomorrow?", true)], find());

        FakeSession signIn(AccountID player)
        {
            game.Engine.Scenes.Restart("again");
            game.RunFrames(3);
            game.AddService<CommandExecutor>();
            var session = game.AddService<FakeSession>();
            new TestAccounts(game).SignIn(player);
            game.AddService<ChatProvider>();
            session.Connect();
            game.RunFrames(3);
            return session;
        }

        (string, bool)[] find() =>
            [.. Finder.FindOrThrow<ChatProvider>().GetPrivateMessageHistory(friend, includingReplies: true).Select(static one => (one.Message, one.Unread))];
    }
}
