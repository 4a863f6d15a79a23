/*
 * Checks for several sources of rewards that these aren't lost when a friend's challenge takes the
 * player away and is then cancelled. A table gives for each way the situation, the scene to start
 * in and the steps that lead to the rewards. The one test looks its entry up by name, runs those
 * steps and then goes the same path for each: rewards, deck choice, cancellation, rewards again,
 * home. The longer steps are in static methods, which leave the game just before the rewards
 * screen.
 */
using vantrel.campaigns;
using vantrel.campaigns.choice;
using vantrel.campaigns.nodes;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.social.challenges;
using vantrel.social.referral;
using vantrel.tournaments;
using vantrel.tournaments.messages;
using vrk.core.account;
using vrk.core.data;
using vrk.core.matchmaking.messages;
using vrk.engine.ui;

namespace vantrel.tests.rewards;

public sealed class WaysToRewardsTests
{
    /// <summary>How players come to their rewards, beside the end of a match and the sign-in: in which situation, where, and by what.</summary>
    private static readonly Dictionary<string, (string Situation, VtrScenes Scene, Action<SignedInGame> Begin)> ways = new()
    {
        ["run"] = ("forge-claim", VtrScenes.Events, static game => game.Input.Press(Key.Return)),
        ["tournament"] = ("weekend-league", VtrScenes.TournamentSelect, takePrizesOfTournament),
        ["premium edition"] = ("market-day", VtrScenes.CampaignSelect, buyPremiumEdition),
        ["friends"] = ("friends-came", VtrScenes.Landing, static game =>
        {
            // The prompt is opened by command, and its button can be clicked only after it has
            // settled.
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new ReferAFriendPrompt("")));
            game.Settle();
            game.Input.Click(game.Find<Button>("Claim"));
        }),
    };

    /// <summary>
    /// Only the names are handed to xUnit, and the test looks up the rest. A new entry in the table
    /// is thus a new test case without further changes.
    /// </summary>
    public static TheoryData<string> Ways => [.. ways.Keys];

    /// <summary>Nothing else would show them before the next match.</summary>
    [Theory]
    [MemberData(nameof(Ways))]
    public void RewardsLeftForAFriendsMatch_ThatComesToNothing_AreShownAtHome(string way)
    {
        var (situation, scene, begin) = ways[way];
        using var game = new SignedInGame(situation, $"{scene}");
        begin(game);
        comeTo(VtrScenes.Rewards);
        CommandUtil.Execute(new PlayIncomingChallengeGame(new AccountID(Guid.NewGuid()), "friends"));
        comeTo(VtrScenes.GameDeckSelect);
        // The path must be that of the challenge above, as this is what connects the two.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestCancelled { Path = "friends" }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The challenge is over."), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.Rewards);

        var player = new RestlessPlayer(game, seed: 1);

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            player.RunFrame();
        }

        // On the second visit the player has opened everything, so nothing may be left to show.
        Assert.Empty(AvailableRewards.Get());

        // Waits for the scene and then lets it settle, so that the next key or command doesn't
        // fall into the change.
        void comeTo(VtrScenes next)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == next, HeadlessGame.FrameTime, what: $"{next}");
            game.Settle();
        }
    }

    private static void takePrizesOfTournament(SignedInGame game)
    {
        var tournaments = TournamentsV2Provider.Find();
        // Goes through the active tournaments and takes the first in which the player has an
        // active entry. The others give null and are passed over.
        var run = tournaments.ActiveTournaments.Select(one => tournaments.GetEntryID(one.TournamentID!, requireActive: true)).First(
            static one => one is not null)!;
        // Resigning ends the entry, and its prizes come with the server's answer. The tournament
        // may be selected only after that, since selecting it is what leads to the prizes.
        SessionProvider.Find().Write(new TournamentV2Resign(run.TournamentID!, run.PlayerID!));
        game.WaitForThreads(() => tournaments.HasUnclaimedRoundRewards(run.TournamentID), HeadlessGame.FrameTime);
        game.Settle();
        CommandUtil.Execute(TournamentCommands.SelectTournamentCommand(TournamentCommands.CreateTournamentPreviewDataComposition(run.TournamentID!)!));
    }

    private static void buyPremiumEdition(SignedInGame game)
    {
        // The page is ready once the price is there. The item is then found by its name, and the
        // key is pressed only when a purchase button is valid.
        game.WaitForThreads(() => game.Texts().Contains("2,500"));
        game.All<CampaignItem>().Single(static item => item.Data!.GetOne<NameLookup>().Name == "The Spare Sun").Event_PromptUpgrade();
        game.WaitForThreads(() => game.All<AdvancedCampaignPurchaseButton>().Any(static button => button.Validate));
        game.Input.Press(Key.Return);
    }
}
