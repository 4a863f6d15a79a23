/*
 * Checks who may look on at a match, what they are told and how it ends for them. A client asks
 * with ObserveGameForAccountID for the match of another player, and hears either MatchFound or an
 * ObserveGameError whose id gives the reason. The reasons tested are missing friendship, no match
 * to watch, and watching that isn't allowed. Most tests start from a match that is already under
 * way, and some use Post to end it at a chosen moment.
 */
namespace vantrel.server.tests.matches.live;

/// <summary>Friends of a player look on.</summary>
public sealed class WatchingTests
{
    [Fact]
    public async Task Friend_SeesTheMatchAsThePlayerDoes_ToItsEnd()
    {
        // The times are long, so that the clock decides nothing for the players during the test.
        using var server = LocalServer.Start(
            new() { TurnTime = TimeSpan.FromMinutes(10), AnswerTime = TimeSpan.FromMinutes(10), OpponentPatience = TimeSpan.FromMinutes(1) });
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        using var cat = await Playing.Join(server, "cat", 3);
        await cat.Say("ObserveGameForAccountID", ("accountToObserve", ben.AccountID));
        // There is neither friendship nor a match yet, and the missing friendship is what Cat
        // hears of. Once they are friends, her second try gets as far as the missing match.
        Assert.Equal("observer.notfriends", (string)(await cat.HearOf("ObserveGameError"))["error"]!["id"]!);
        server.Befriend("cat", "ben");
        await cat.Say("ObserveGameForAccountID", ("accountToObserve", ben.AccountID));
        Assert.Equal("observer.notplaying", (string)(await cat.HearOf("ObserveGameError"))["error"]!["id"]!);

        await ann.Queue("Kindling");
        await ben.Queue("High Water");
        await Task.WhenAll(ann.PlayOn(1), ben.PlayOn(1));

        // She comes in the middle of whatever goes on.
        var match = Task.WhenAll(ann.PlayOn(), ben.PlayOn());
        // The match isn't awaited yet, so the players go on while Cat comes in. She needs the
        // state at that moment as well as what follows.
        await cat.Say("ObserveGameForAccountID", ("accountToObserve", ben.AccountID));
        await Task.WhenAll(match, cat.ListenToTheEnd());

        // Cat has Ben's view, with what he knows and Ann doesn't. The next line shows that the two
        // views differ, or this one would prove little.
        Assert.Equal(ben.Mirror.Describe(), cat.Mirror.Describe());
        Assert.NotEqual(ann.Mirror.Describe(), cat.Mirror.Describe());
        Assert.Empty(cat.Mirror.Asked);
        Assert.Equal((string)cat.Mirror.Ended!["gameID"]!, (string)ben.Mirror.Ended!["gameID"]!);
        // The player who is watched hears of it, the enemy doesn't.
        Assert.Contains("BeingObservedBy", ben.Others);
        Assert.DoesNotContain("BeingObservedBy", ann.Others);
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public async Task WhoeverComesAsTheMatchEnds_HearsThatItIsOver()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1, "match-midway");
        using var ben = await Playing.Join(server, "ben", 2);
        await ann.ComeBack();
        var player = server.Accounts.Find("ann")!;
        var (match, seat) = server.Matches.Of(player)!.Value;
        // Within one posted action, Watch and ComeBack follow directly on the resignation, so they
        // meet a match that has only just ended.
        match.Post(() =>
        {
            match.Table.ResignMatch(seat);
            Assert.Null(server.Matches.Watch(server.SessionOf("ben")!, player));
            match.ComeBack(seat, server.SessionOf("ann")!);
        });
        // Ben is refused as if Ann weren't playing, and Ann, who comes back, hears that there is
        // no such game.
        Assert.Equal("observer.notplaying", (string)(await ben.HearOf("ObserveGameError"))["error"]!["id"]!);
        await ann.HearOf("GameDoesNotExist");
        Assert.Empty(server.Complaints);
    }

    /// <summary>Their clients say that they play until they have seen its end. Nobody can watch them meanwhile, or ask them for a match.</summary>
    [Fact]
    public async Task WhoseMatchIsOver_IsShownNeitherAsPlaying_NorAsFree()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1, "match-midway");
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        await ann.ComeBack();
        await ann.Say("SetCurrentPresence", ("status", "InGame"));
        Assert.Equal("InGame", await presence());

        var (match, seat) = server.Matches.Of(server.Accounts.Find("ann")!)!.Value;
        match.Post(() => match.Table.ResignMatch(seat));
        // Ann's client has said nothing new, so this change comes from the server. Observing is
        // neither InGame, when friends could watch, nor Online, when they could ask for a match.
        Assert.Equal("Observing", await presence());
        // Once her client reports again, its word is what friends see.
        await ann.Say("SetCurrentPresence", ("status", "Online"));
        Assert.Equal("Online", await presence());

        // Takes the status from what Ben's client hears, so this also checks that friends are told
        // of a change.
        async Task<string> presence() => (string)(await ben.HearOf("FriendPresence"))["presence"]!;
    }

    /// <summary>The match stops each time to tell them how things are.</summary>
    [Fact]
    public async Task NobodyComesToWatch_AgainAndAgain()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1, "match-midway");
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");

        // Twenty visits are let in, and the next one is refused. Waiting for MatchFound makes sure
        // that a request is answered before another is sent.
        for (var i = 0; i < 20; i++)
        {
            await ben.Say("ObserveGameForAccountID", ("accountToObserve", ann.AccountID));
            await ben.HearOf("MatchFound");
        }

        await ben.Say("ObserveGameForAccountID", ("accountToObserve", ann.AccountID));
        Assert.Equal("observer.notallowed", (string)(await ben.HearOf("ObserveGameError"))["error"]!["id"]!);
        Assert.Empty(server.Complaints);
    }

    /// <summary>
    /// Both ways send Ben off as Kicked. They differ when he asks again: he hears either that Ann
    /// doesn't allow it or that they are no longer friends.
    /// </summary>
    [Theory]
    [InlineData(false, "observer.notallowed")]
    [InlineData(true, "observer.notfriends")]
    public async Task WatchedPlayer_CanSendOthersAway_WhoHearOfIt(bool endsFriendship, string reason)
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1, "match-midway");
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        // Ann has to be there before Ben comes, so that she can hear of him.
        await ann.ComeBack();
        await ben.Say("ObserveGameForAccountID", ("accountToObserve", ann.AccountID));
        await ben.HearOf("MatchFound");
        Assert.Equal(ben.AccountID, (string)(await ann.HearOf("BeingObservedBy"))["accountIDs"]![0]!);

        await (endsFriendship ? ann.Say("RemoveFriend", ("accountID", ben.AccountID)) : ann.Say("SetObservableStatus", ("enabled", false)));
        Assert.Equal("Kicked", (string)(await ben.HearOf("StoppedObserving"))["reason"]!);
        Assert.Equal(ben.AccountID, (string)(await ann.HearOf("StopBeingObservedBy"))["accountIDs"]![0]!);
        // Asks again to show that Ben is kept out and not just sent off once.
        await ben.Say("ObserveGameForAccountID", ("accountToObserve", ann.AccountID));
        Assert.Equal(reason, (string)(await ben.HearOf("ObserveGameError"))["error"]!["id"]!);
        Assert.Empty(server.Complaints);
    }
}
