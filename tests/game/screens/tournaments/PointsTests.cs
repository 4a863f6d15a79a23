/*
 * Checks the points page of the profile: which records count towards the season, and what players
 * read about how far they are. Two tests hand a message straight to the client through
 * DispatchOfflineMessage, while the third adds points on the test's server, so that they arrive
 * over the session. The page is opened by setting ProfilePage.Open, and the game has to settle or
 * wait before its texts are read.
 */
using vantrel.navigation;
using vantrel.profile;
using vantrel.tournaments;
using vantrel.tournaments.points;
using vantrel.ui.values;
using vrk.engine.drawing;

namespace vantrel.tests.tournaments;

public sealed class PointsTests
{
    [Fact]
    public void PointsOfThisSeasonCount_AndComeAtOnce()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Profile));
        var category = OrganizedPlayProvider.Find().GetQCPCategory("cups")!;
        var season = category.CurrentSeason;
        // Set before the batch goes out, since one of its records has the category "unknown".
        game.ExpectsErrors = true;

        // Two at the same moment, one of last season, and one that nobody knows.
        SessionProvider.Find().DispatchOfflineMessage(
            new VantrelQCPRecordsAdded { Records = [won(5, season), won(2, season), won(4, season - 1), won(9, season, "unknown")] }, sanitize: false);
        ProfilePage.Find().Open = "Points";
        game.Settle();

        // 5 + 2 = 7. The 4 belongs to the season before and the 9 to another category, so neither
        // is added.
        Assert.Equal(7, category.Points);
        // The filter also lets "+4" and "+9" through, so that a record listed by mistake would
        // break the comparison.
        Assert.Equal(["7", "+5", "+2"], game.Texts("Points").Where(static text => text.TrimStart('+') is "7" or "5" or "2" or "4" or "9"));

        static VantrelQCPRecord won(int amount, int season, string category = "cups") =>
            new()
            {
                Amount = amount,
                Season = season,
                Category = category,
                Timestamp = new ZarnTime(1000),
                Source = new LocalizableText("tournaments.lantern-cup.title"),
            };
    }

    [Fact]
    public void PlayersSeeHowFarTheyAre_AndReadWhatItBrings_OnceTheyHaveEnough()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Profile));
        ProfilePage.Find().Open = "Points";
        win(14);
        // 14 of 20 points fill the bar to 0.7.
        Assert.Equal(0.7f, game.Find<ProgressSprite>().GetComponentOrThrow<Panel>().Fill);
        Assert.Contains(game.Texts("Points"), static text => text.StartsWith("With 20, you are in the final round", StringComparison.Ordinal));
        Assert.StartsWith("With 20 cup points", lastRule(), StringComparison.Ordinal);

        // 14 + 6 is exactly 20, so this also shows that reaching the number is enough.
        win(6);
        game.WaitForThreads(
            () => game.Texts("Prompts").Any(static text => text.StartsWith("You have reached 20", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        game.WaitForThreads(() => lastRule().StartsWith("You have enough", StringComparison.Ordinal), HeadlessGame.FrameTime);

        // Waits until the page lists the amount. Two wins of the same amount in one test would end
        // the second wait at once.
        void win(int points)
        {
            game.Server.Points.Add(Assert.Single(game.Server.Sessions).Account!, new(points, "cups"), "tournaments.night-market.title");
            game.WaitForThreads(() => game.Texts("Points").Contains($"+{points}"), HeadlessGame.FrameTime);
        }

        // Gives an empty string while the tournament or its details are null, so that a wait goes
        // on instead of throwing.
        static string lastRule() =>
            $"{TournamentsV2Provider.Find().ActiveTournaments.FirstOrDefault(static one => one.Name == "crown-of-lanterns")?.DescriptionData?.Details?[^1]}";
    }

    [Fact]
    public void NewSeason_BeginsWithoutPoints()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Profile));
        var category = OrganizedPlayProvider.Find().GetQCPCategory("cups")!;
        SessionProvider.Find().DispatchOfflineMessage(
            new VantrelQCPRecordsAdded
            {
                Records = [new() { Amount = 4, Season = category.CurrentSeason - 1, Category = "cups", Timestamp = new ZarnTime(1000), Source = new("tournaments.night-market.title") }],
            },
            sanitize: false);
        ProfilePage.Find().Open = "Points";
        game.Settle();
        Assert.DoesNotContain("+4", game.Texts("Points"));
    }
}
