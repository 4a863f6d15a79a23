/*
 * Checks what becomes of a dialog that the player did not close. Text and options come back after
 * a change of scene or a new session, but not once the player has closed the dialog or signed out
 * from the options. The first test goes through the dialog for adding a friend and then through
 * the options, and interrupts both with the same local function. The second signs out by the
 * button, comes back as a guest and looks at the same toggle.
 */
using vantrel.login;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.social;
using vrk.engine.ui;

namespace vantrel.tests.prompts;

/// <summary>Nobody chose to leave it: a match has called them, or their session was lost.</summary>
public sealed class UnfinishedDialogTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DialogThatWasTakenFromThePlayer_OpensAgainAsTheyLeftIt_UntilTheyCloseIt(bool isSessionLost)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        addFriend();
        game.Input.Type("Madame Sl");
        interrupt();
        addFriend();
        // Nothing is clicked before typing goes on, so "Madame Sl" and "eet" only join if the
        // field has its text, its focus and its place for the next letter back.
        game.Input.Type("eet");
        Assert.Equal("Madame Sleet", field().Text);
        // This time the player closes the dialog, so the next one has to start empty.
        game.Input.Press(Key.Escape);
        game.Settle();
        addFriend();
        Assert.Equal("", field().Text);
        game.Input.Press(Key.Escape);
        game.Settle();

        showOptions();
        var wasOn = game.Find<Toggle>("snap").IsOn;
        game.Input.Click(game.Find<Toggle>("snap"));
        game.Find<DropDown>("language").Value = 3;
        interrupt();
        showOptions();
        Assert.Equal((!wasOn, 3), (game.Find<Toggle>("snap").IsOn, game.Find<DropDown>("language").Value));

        void interrupt()
        {
            // Landing is also where the game starts, so the scene alone doesn't show that anything
            // happened. Only a session object other than this one tells that the player was signed
            // in again.
            var before = SessionProvider.Find();

            if (isSessionLost)
            {
                CommandUtil.Execute(new Logout(savePassword: true));
                game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && SessionProvider.Find() != before, elapsed: 0.01);
            }
            else
            {
                // Each case interrupts twice: the first time leads to the Store, the second from
                // there to the Collection, so the scene really changes both times.
                var screen = VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Store ? VtrScenes.Collection : VtrScenes.Store;
                CommandUtil.Execute(new SceneTransition(screen));
                game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
            }

            game.Settle();
        }

        void addFriend() => show(static () => Finder.FindOrThrow<ContactList>().Event_PromptToAddFriend());

        void showOptions() => show(
            static () => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions"))));

        void show(Action open)
        {
            open();
            game.RunFrames(15);
            game.Settle();
        }

        // Single also fails if a second dialog was left open behind the first.
        InputField field() => game.All<InputField>("field").Single(static field => field.ActiveAndEnabled);
    }

    /// <summary>What they have tried out there is taken back, as if they had cancelled it.</summary>
    [Fact]
    public void WhoeverSignsOutFromTheOptions_FindsThemAsTheyWereSaved()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        open();
        var wasOn = game.Find<Toggle>("snap").IsOn;
        game.Input.Click(game.Find<Toggle>("snap"));
        game.Input.Click(game.Find<Button>("signOut"));
        game.WaitForThreads(() => game.Texts().Contains("Welcome"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("guest"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing), elapsed: 0.01);
        game.Settle();
        open();
        // The toggle was switched but never confirmed, so its first value must be back.
        Assert.Equal(wasOn, game.Find<Toggle>("snap").IsOn);

        void open()
        {
            game.Input.Press(Key.F10);
            game.WaitForThreads(() => game.All<Toggle>("snap").Any(), HeadlessGame.FrameTime);
            game.Settle();
        }
    }
}
