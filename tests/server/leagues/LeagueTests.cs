/*
 * Checks how matches and the passing of time move a player's standing on a ladder. Some tests work
 * on a Standing alone and feed it results through Next; the others make an account, count matches
 * through Leagues and then move the time, either for one account with PassDays or for a whole
 * server with a StoppedClock. Season ends show in what StandingsOf returns and in the account's
 * notifications, so both are compared. The order of moving the clock, looking at the standings and
 * counting a match matters, as a look may itself end a season.
 */
using System.Globalization;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.leagues;
using vantrel.server.matches;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.happenings;
using vantrel.server.matches.live;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.profiles;
using vrk.testing;

namespace vantrel.server.tests.leagues;

public sealed class LeagueTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    private Ladder Ladder => server.Content.Get<Ladder>();

    public void Dispose() => server.Dispose();

    [Fact]
    public void EachStep_IsAsWideAsClientsExpect() =>
        Assert.Equal(
            "Bronze3 0, Bronze2 100, Bronze1 200, Silver3 300, Silver2 400, Silver1 500, Gold3 600, Gold2 700, Gold1 800, Diamond3 900, Diamond2 1000, Diamond1 1100, Master 1200",
            string.Join(", ", Ladder.Steps.Select(step => $"{step.Name} {step.Score}")));

    /// <summary>
    /// Each row has a score, then the score after a win and after a loss. A win brings 20
    /// throughout, while a loss costs nothing at 250, 10 at 405, 15 at 700 and 20 at 1190. A loss
    /// may lead to a lower step of the same league, as from 405 to 395, but it stops at the
    /// league's lowest score: 610 falls to 600 and 1210 to 1200.
    /// </summary>
    [Theory]
    [InlineData(0, 20, 0)]
    [InlineData(250, 270, 250)]
    [InlineData(300, 320, 300)]
    [InlineData(405, 425, 395)]
    [InlineData(590, 610, 580)]
    [InlineData(610, 630, 600)]
    [InlineData(700, 720, 685)]
    [InlineData(1190, 1210, 1170)]
    [InlineData(1210, 1230, 1200)]
    public void AMatch_MovesTheRank_ButNeverOutOfALeague(int score, int won, int lost)
    {
        var standing = new Standing { Score = score, IsPlaced = true };
        // The third call has the second argument set, and such a match leaves the score as it was.
        Assert.Equal(
            (won, lost, score),
            (standing.Next(true, false, Ladder).Score, standing.Next(false, false, Ladder).Score, standing.Next(false, true, Ladder).Score));
    }

    /// <summary>
    /// Until a player is placed, the number of wins decides: none, one, two or three of them lead
    /// to 0, 200, 300 or 400, which are Bronze3, Bronze1, Silver3 and Silver2.
    /// </summary>
    [Theory]
    [InlineData("LLL", 0)]
    [InlineData("LWL", 200)]
    [InlineData("WLW", 300)]
    [InlineData("WWW", 400)]
    public void ThreeMatches_BringTheFirstRank(string matches, int score)
    {
        // Each result is applied to the standing that the one before it returned, beginning with
        // an empty one. The third sets both flags, and one more match has to clear
        // HasJustBeenPlaced again while the player stays placed.
        var standing = matches.Aggregate(new Standing(), (standing, match) => standing.Next(match == 'W', false, Ladder));
        Assert.Equal((true, true, score), (standing.IsPlaced, standing.HasJustBeenPlaced, standing.Score));
        Assert.Equal((0, 0), (LeagueInfo.Of(standing).GamesPlayed, LeagueInfo.Of(standing).GamesToPlay));
        Assert.False(standing.Next(true, false, Ladder).HasJustBeenPlaced);
    }

    /// <summary>However long the player was away, one season ends, and everybody goes on from the league below.</summary>
    [Fact]
    public void ASeason_EndsOnce()
    {
        server.MakeAccount("ann", "secret", "master");
        var ann = server.Accounts.Find("ann")!;
        Assert.Equal(1260, server.Leagues.StandingsOf(ann)["Constructed"].Score);
        // A hundred days pass the beginning of at least three seasons, yet the score goes only
        // from 1260 to 1100, the lowest of Diamond1. The second look must find the same score, as
        // otherwise each look would cost a league.
        server.PassDays("ann", 100);
        Assert.Equal(1100, server.Leagues.StandingsOf(ann)["Constructed"].Score);
        Assert.Equal(1100, server.Leagues.StandingsOf(ann)["Constructed"].Score);
        // Cutting the text at its quotation marks leaves the first member's value in piece 3, as
        // in {"name":"X"}, where the pieces are {, name, : and X.
        Assert.Equal(
            ["GroupedLeagueSeasonReset", "LeagueSeasonComplete", "LeagueSeasonComplete"],
            server.NotificationsOf("ann").Select(static one => one.Split('"')[3]));
    }

    /// <summary>Otherwise a look at the game each month, or a clock that is put forward, would be worth packs for ever.</summary>
    [Fact]
    public void ASeasonWithoutAMatch_BringsNothing_AndCostsNothing()
    {
        server.MakeAccount("ann", "secret", "master");
        var ann = server.Accounts.Find("ann")!;
        server.PassDays("ann", 31);
        // Taken after the first month, because that one still ends a season for the new account.
        // From here on a month without a match may change neither the score nor the number of
        // notifications.
        var before = (server.Leagues.StandingsOf(ann)["Constructed"].Score, server.NotificationsOf("ann").Count());
        server.PassDays("ann", 31);
        Assert.Equal(before, (server.Leagues.StandingsOf(ann)["Constructed"].Score, server.NotificationsOf("ann").Count()));

        // One counted match is enough for the next season end to take effect. It takes more than
        // the win has brought, so the score ends below the one from before the win.
        win(server, ann, "Constructed");
        server.PassDays("ann", 31);
        Assert.True(server.Leagues.StandingsOf(ann)["Constructed"].Score < before.Score);
    }

    /// <summary>Otherwise players could throw bad hands away and wait for an easier opponent.</summary>
    [Fact]
    public async Task PlayerWhoGivesUp_HasLost_HoweverSoonThatWas()
    {
        server.MakeAccount("ann", "secret", "master");
        server.MakeAccount("ben", "secret", "returning-player");
        using var ann = await RawClient.SignIn(server, "ann");
        using var ben = await RawClient.SignIn(server, "ben");
        var account = server.Accounts.Find("ann")!;
        Assert.Null(server.Matches.Begin(entrant("ann"), entrant("ben"), new Purpose()));
        var (match, seat) = server.Matches.Of(account)!.Value;
        // Plays for both seats until the sixth round, so that the match is well under way before
        // ann resigns. Somebody always has to decide meanwhile: if it isn't seat 0, it must be
        // seat 1.
        match.Post(() =>
        {
            while (match.Table.Match.Round < 6)
            {
                var next = match.Table.Match.DecisionOf(0) ?? match.Table.Match.DecisionOf(1)!;
                match.Table.DecideFor(next.Seat, next);
            }

            match.Table.ResignMatch(seat);
        });
        // The score may be read only after the match has been counted, and the notification about
        // the rank tells when that is. The loss then costs 20, from 1260 to 1240.
        await ann.HearOf("Notification", static told => $"{told["payload"]}".Contains("LeagueRank", StringComparison.Ordinal));
        Assert.Equal(1240, server.Leagues.StandingsOf(account)["Constructed"].Score);

        Entrant entrant(string name) => Entrant.With(PlayerDecks.AnyOf(server.Accounts.Find(name)!, server.Cards), server.SessionOf(name)!)!;
    }

    /// <summary>
    /// Seasons change at 08:00 UTC on the first of a month. A second earlier still belongs to the
    /// season before, and the last row shows that season 13 lasts through all of January until that
    /// hour.
    /// </summary>
    [Theory]
    [InlineData("2027-01-01 07:59:59Z", 12)]
    [InlineData("2027-01-01 08:00:00Z", 13)]
    [InlineData("2027-02-01 07:59:59Z", 13)]
    public void ASeason_BeginsInTheMorning(string time, int number)
    {
        var now = DateTimeOffset.Parse(time, CultureInfo.InvariantCulture);
        var season = Season.Of(now);
        Assert.Equal(number, season.Number);
        // The start belongs to the season and the end doesn't, so no moment falls into two seasons
        // or between them.
        Assert.True(season.Start <= now && now < season.End);
    }

    /// <summary>Clients ask for quests as soon as a day has begun.</summary>
    [Fact]
    public async Task CupPoints_BeginAnewWithTheSeason_AlsoForWhoeverIsThere()
    {
        using var ann = await Playing.Join(server, "ann", 1);
        // No month is longer than 31 days, so this passes the beginning of a season wherever the
        // test starts. The client stays connected and has to learn the new number without signing
        // in again.
        server.PassDays("ann", 31);
        await ann.Say("GetDailyQuests");
        var told = (int)(await ann.HearOf("VantrelQCPManifest"))["SeasonData"]!["cups"]!["CurrentSeason"]!;
        Assert.Equal(server.Leagues.SeasonOf(server.Accounts.Find("ann")!), told);
    }

    /// <summary>Older servers went by the machine's clock. Who has played with one that was far ahead doesn't wait for that time.</summary>
    [Fact]
    public void AStandingOfASeasonToCome_CountsForThisOne()
    {
        server.MakeAccount("ann", "secret", "master");
        var ann = server.Accounts.Find("ann")!;
        var season = server.Leagues.SeasonOf(ann);
        // Puts the stored standing twelve seasons ahead and leaves everything else as it is.
        // Reading it has to bring the present season's number back with the score untouched, and
        // the ladder of the present season must list ann as well.
        Leagues.Set(ann, "Constructed", server.Leagues.StandingsOf(ann)["Constructed"] with { Season = season + 12 });

        Assert.Equal((season, 1260), (server.Leagues.StandingsOf(ann)["Constructed"].Season, server.Leagues.StandingsOf(ann)["Constructed"].Score));
        Assert.Contains(Leagues.Contenders(ann.Database, "Constructed", season), static one => one.Name == "ann");
    }

    /// <summary>Who has once signed in with a clock that was behind has no season end a second time.</summary>
    [Fact]
    public void AClockThatIsBehind_CostsNoRank()
    {
        var clock = new StoppedClock();
        using var own = LocalServer.Start(new() { Time = clock });
        own.MakeAccount("ann", "secret", "master");
        var ann = own.Accounts.Find("ann")!;
        // Forty days are more than any month, so the clock certainly shows an earlier season.
        // Neither the way back nor the return may count as the end of one.
        clock.Moved -= TimeSpan.FromDays(40);
        Assert.Equal(1260, own.Leagues.StandingsOf(ann)["Constructed"].Score);
        clock.Moved += TimeSpan.FromDays(40);
        Assert.Equal(1260, own.Leagues.StandingsOf(ann)["Constructed"].Score);
        Assert.Empty(own.NotificationsOf("ann"));
    }

    /// <summary>Who has played while the machine's clock was wrong has each season end once, and keeps their place until then.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-140)]
    [InlineData(40)]
    public void AMatch_PlayedWhileTheClockWasWrong_EndsNoSeasonTwice(int months)
    {
        var clock = new StoppedClock();
        // The middle of a month at noon is far from the hour at which seasons change, so adding
        // months leads clearly into another season.
        var march = new DateTimeOffset(2027, 3, 15, 12, 0, 0, TimeSpan.Zero);
        clock.Moved = march - clock.GetUtcNow();
        using var own = LocalServer.Start(new() { Time = clock });
        own.MakeAccount("ann", "secret", "master");
        var ann = own.Accounts.Find("ann")!;
        // With a clock that is ahead, the season really seems over when the match is counted, and
        // its end is told then. With one that is behind, nothing has ended yet.
        var ended = months > 0 ? 1 : 0;

        clock.Moved += march.AddMonths(months) - march;
        win();
        // Takes back exactly the span that was added, which brings the clock to March again. The
        // standing now comes from another season and must neither end once more nor be missing
        // from the present ladder.
        clock.Moved -= march.AddMonths(months) - march;
        var score = own.Leagues.StandingsOf(ann)["Constructed"].Score;
        Assert.Equal(ended, endsOf());
        Assert.Contains(Leagues.Contenders(ann.Database, "Constructed", own.Leagues.SeasonOf(ann)), one => one.Name == "ann" && one.Score == score);

        // Without a match in the present season, its end would bring nothing. After this one, 31
        // days lead from 15 March to 15 April, and exactly one more end is due.
        win();
        clock.Moved += TimeSpan.FromDays(31);
        Assert.True(own.Leagues.StandingsOf(ann)["Constructed"].Score < score);
        Assert.Equal(ended + 1, endsOf());

        int endsOf() => own.NotificationsOf("ann").Count(static one => one.Contains("GroupedLeagueSeasonReset", StringComparison.Ordinal));

        // The local method hides the static one of the same name, which therefore has to be called
        // with its class.
        void win() => LeagueTests.win(own, ann, "Constructed");
    }

    /// <summary>Each season has its prizes, also if the last match was played with a clock that was hours behind, be it the first on a ladder.</summary>
    [Theory]
    [InlineData("Constructed")]
    [InlineData("Draft")]
    public void AMatch_PlayedWithAClockThatIsBehind_CostsNoSeasonsPrizes(string ladder)
    {
        var clock = new StoppedClock();
        var morning = new DateTimeOffset(2027, 4, 1, 10, 0, 0, TimeSpan.Zero);
        // The account is made on 17 March, and fifteen days later it is 10:00 on 1 April, two
        // hours into the new season. The look that follows ends the one of March.
        clock.Moved = morning.AddDays(-15) - clock.GetUtcNow();
        using var own = LocalServer.Start(new() { Time = clock });
        own.MakeAccount("ann", "secret", "master");
        var ann = own.Accounts.Find("ann")!;
        clock.Moved += TimeSpan.FromDays(15);
        var score = own.Leagues.StandingsOf(ann)["Constructed"].Score;
        Assert.Equal(1, endsOf());

        // Three hours back it is 07:00, which is still before the change of seasons, so this match
        // is played in a season whose end has already been told. That end must not come again once
        // the clock is right.
        clock.Moved -= TimeSpan.FromHours(3);
        win(own, ann, ladder);
        clock.Moved += TimeSpan.FromHours(3);
        // A win on the Constructed ladder may raise this score and one on the other ladder leaves
        // it alone, so it only must not have fallen.
        Assert.True(own.Leagues.StandingsOf(ann)["Constructed"].Score >= score);
        Assert.Equal(1, endsOf());

        win(own, ann, "Constructed");
        clock.Moved += TimeSpan.FromDays(31);
        Assert.True(own.Leagues.StandingsOf(ann)["Constructed"].Score < score);
        Assert.Equal(2, endsOf());

        int endsOf() => own.NotificationsOf("ann").Count(static one => one.Contains("GroupedLeagueSeasonReset", StringComparison.Ordinal));
    }

    /// <summary>Clients promise the season's prizes to whoever has played in it. A match that was given up at once brings none.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ClientsHear_WhetherASeasonBringsAnything(bool counts)
    {
        server.MakeAccount("ann", "secret", "returning-player");
        var ann = server.Accounts.Find("ann")!;
        var game = new Game(Guid.NewGuid(), [new Participant(ann.ID, ann.Username, "")], Game.Ranked);
        // Deeds and Setup stay null because neither Count nor the step that follows needs them
        // here. A change that makes either read them has to fill them in.
        var played = new Played(server, game, ann, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null!, Counts = counts };
        var told = new VantrelGameCompleted(game.ID, [], "", 0);
        server.Leagues.Count(played, "Constructed", told);
        new RememberWhatWasPlayed().Follow(played, told);
        // Both traces have to agree: a match that counts ends the standing's idleness and leaves a
        // time of last play, and one that doesn't count leaves the standing idle and that time at
        // zero.
        Assert.Equal(
            (counts, counts),
            (!server.Leagues.StandingsOf(ann)["Constructed"].IsIdle, ann.Read<long>(Leagues.LastPlayed("Constructed", default).Name) > 0));
    }

    /// <summary>Whoever has their account deleted leaves the ladder at once, whatever others call themselves.</summary>
    [Fact]
    public void TheLadder_HasEverybody_ButThoseWhoLeft()
    {
        // The second name contains a word that could be taken for the mark of a closed account.
        // Only ann's account is closed, and only she may vanish.
        foreach (var name in (string[])["ann", "closed door"])
        {
            server.MakeAccount(name, "secret", "master");
        }

        var ann = server.Accounts.Find("ann")!;
        Assert.Equal(["ann", "closed door"], contenders());
        server.Accounts.Close(ann);
        Assert.Equal(["closed door"], contenders());

        IEnumerable<string> contenders() =>
            Leagues.Contenders(ann.Database, "Constructed", server.Leagues.SeasonOf(ann)).Select(static one => one.Name).Order();
    }

    /// <summary>
    /// Counts a won match without playing it: the game has a single participant, who sits at seat
    /// 0, and the result names that seat. It goes to the given ladder at whatever time the server's
    /// clock shows, so tests set the clock before calling this.
    /// </summary>
    private static void win(LocalServer own, Account player, string ladder)
    {
        var game = new Game(Guid.NewGuid(), [new Participant(player.ID, player.Username, "")]);
        var played = new Played(own, game, player, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null! };
        own.Leagues.Count(played, ladder, new VantrelGameCompleted(game.ID, [], "", 0));
    }
}
