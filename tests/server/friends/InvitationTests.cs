
/*
 * Has staff invite two players to a match that they watch, and join one that is already being
 * played. An invitation goes to both players under one path, and the match begins when both have
 * accepted, each naming the member of staff as opponent. Clients build a mirror of the game from
 * what they hear, and the tests compare these mirrors to see who was shown what. Accepting goes
 * through the helper of the challenge tests.
 */
namespace vantrel.server.tests.friends;

/// <summary>Staff have others play, and watch them.</summary>
public sealed class InvitationTests
{
    [Fact]
    public async Task Staff_SeeBothHands_AndNobodyHearsOfThem()
    {
        // Ten minutes for turns and answers keep a slow test from having the server move on for a
        // player.
        using var server = LocalServer.Start(new() { TurnTime = TimeSpan.FromMinutes(10), AnswerTime = TimeSpan.FromMinutes(10) });
        using var ann = await Playing.Join(server, "annabel", 1);
        using var ben = await Playing.Join(server, "benedict", 2);
        using var cat = await Playing.Join(server, "cat", 3, "staff");
        using var dan = await Playing.Join(server, "dan", 4, "staff");

        // Players without the staff role are refused on both ways in, and each way has its own
        // error message.
        await invite(ann, "benedict", "cat");
        Assert.Equal("observer.notallowed", (string)(await ann.HearOf("MatchRequestError"))["errorMsg"]!["id"]!);
        await ann.Say("AdminObserveGameForScreenName", ("accountNameToObserve", "benedict"));
        Assert.Equal("observer.notallowed", (string)(await ann.HearOf("ObserveGameError"))["error"]!["id"]!);

        await invite(cat, "annabel", "benedict");
        var path = (string)(await ann.HearOf("MatchRequested"))["path"]!;
        Assert.Equal("true", (string)(await ben.HearOf("MatchRequested"))["matchOptions"]!["ObserveGameRequest"]!);
        await ChallengeTests.Accept(ben, cat, path);
        // The first to accept is told to wait. Only the second yes brings about the match.
        await ben.HearOf("MatchRequestSent");
        await ChallengeTests.Accept(ann, cat, path);
        await Task.WhenAll(ann.HearOf("MatchFound"), ben.HearOf("MatchFound"), cat.HearOf("AdminObservingGame"));

        // Later the hands may be empty.
        await ann.Listen();

        while (!cat.Mirror.IDs.Any())
        {
            await cat.HearNext();
        }

        // Staff see the cards in both hands and Ann just her own, so the description of the same
        // table is longer for them.
        Assert.True(cat.Mirror.Describe().Length > ann.Mirror.Describe().Length);
        // Not awaited yet, so that Dan can join while the match goes on.
        var match = Task.WhenAll(ann.PlayOn(), ben.PlayOn(), cat.ListenToTheEnd());

        // Whoever comes later is told all at once what others have seen happen.
        await dan.Say("AdminObserveGameForScreenName", ("accountNameToObserve", "Annabel"));
        await dan.HearOf("AdminObservingGame");
        await dan.Say("RequestDecksForObserving", ("gameID", Guid.Empty.ToString()));
        Assert.Equal(2, (await dan.HearOf("ObservingDecks"))["decks"]!.AsObject().Count);
        await Task.WhenAll(match, dan.ListenToTheEnd());

        // Dan missed the beginning, yet must end up with the same picture as Cat, who watched from
        // the start.
        Assert.Equal(cat.Mirror.Describe(), dan.Mirror.Describe());
        Assert.DoesNotContain("BeingObservedBy", ann.Others);
        Assert.Empty(server.Complaints);
    }

    [Theory]
    [InlineData("refused", "MatchRequestRejected")]
    [InlineData("taken back", "MatchRequestCancelled")]
    [InlineData("gone", "MatchRequestRejected")]
    public async Task InvitationThatEnds_LeavesNobodyWaiting(string how, string staffHear)
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "annabel", 1);
        using var ben = await Playing.Join(server, "benedict", 2);
        using var cat = await Playing.Join(server, "cat", 3, "staff");
        await invite(cat, "annabel", "benedict");
        var path = (string)(await ann.HearOf("MatchRequested"))["path"]!;
        await ben.HearOf("MatchRequested");
        await ChallengeTests.Accept(ann, cat, path);
        // Ann's yes has to count before anything ends, as the test is about a player who already
        // waits for the other.
        await ann.HearOf("MatchRequestSent");

        await (how switch
        {
            "refused" => ben.Say("RejectMatchWithSpecificClient", ("path", path), ("opponentID", cat.AccountID)),
            "taken back" => cat.Say("CancelSpectatedMatch", ("path", path)),
            _ => Task.Run(() => server.SessionOf("benedict")!.End("They leave.")),
        });

        Assert.Equal(path, (string)(await cat.HearOf(staffHear))["path"]!);
        // Whichever way it ends, the player who had accepted hears that it is off.
        Assert.Equal(path, (string)(await ann.HearOf("MatchRequestCancelled"))["path"]!);
    }

    private static Task invite(Playing staff, string one, string other) =>
        staff.Say("RequestSpectatedMatchByScreenName", ("player1Name", one), ("player2Name", other), ("spectatorID", staff.AccountID));
}
