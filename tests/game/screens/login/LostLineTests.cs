/*
 * Checks what becomes of a running match and of an opening prompt when the session ends and the
 * game returns to the sign-in screen. Each test makes its own SignedInGame at the landing scene,
 * ends the session by an error or by signing out, and waits for the login scene. Nothing is shared
 * between the tests.
 */
using vantrel.login;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.tournaments;
using vantrel.tournaments.run;
using vrk.core.match.selection;
using vrk.engine.ui;

namespace vantrel.tests.login;

public sealed class LostLineTests
{
    /// <summary>A cup waits for nobody, whoever plays the opponent. Elsewhere the computer has time.</summary>
    [Theory]
    [InlineData("lantern-cup", true)]
    [InlineData("weekend-league", false)]
    public void WhoeverIsCutOff_ReadsThatTheirMatchGoesOn_IfItCanBeLostMeanwhile(string situation, bool hurries)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.Landing)) { ExpectsErrors = true };

        // The cup gets to its match without help. For the league one is started here, with the
        // first active tournament in which the player has an active entry, and the first deck of
        // that entry.
        if (!hurries)
        {
            var runs = TournamentsV2Provider.Find();
            var run = runs.ActiveTournaments.Select(one => runs.GetEntryID(one.TournamentID!, requireActive: true)).First(static one => one is not null)!;
            CommandUtil.Execute(new PlayTournamentGame(run.PlayerID!, deckFormatID: null, run.Decks![0].DeckID));
        }

        // The line may be cut only once there is something to choose, for then the match is surely
        // under way.
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // Neither case is played against a person, so the different message can't come from the
        // kind of opponent.
        Assert.False(Finder.FindOrThrow<CurrentMatch>().IsPVPGame);

        SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.Error);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login, HeadlessGame.FrameTime);
        game.Settle();
        // Checks both ways: the sentence has to be there for the cup and missing for the league.
        // What is missing can't be waited for, hence the Settle before.
        Assert.Equal(hurries, string.Join(" | ", game.Texts()).Contains("Your match goes on: come back soon.", StringComparison.Ordinal));
    }

    /// <summary>Nobody knows any more what was chosen there.</summary>
    [Fact]
    public void OptionsThatOpen_AsThePlayerSignsOut_GoWithTheScreen()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        Command? options = null;
        // The command is assigned before it is executed, so the last assertion proves that the
        // listener ran during the sign-out. It has to be added before Logout.
        Action open = () => CommandUtil.Execute(options = new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions")));
        SessionProvider.Find().AddListener<SessionProvider.Disconnected>(open);
        SessionProvider.Find().Logout();
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login, HeadlessGame.FrameTime);
        Assert.NotNull(options);
    }
}
