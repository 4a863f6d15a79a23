/*
 * Drives registration, sign-in, password change and account deletion through a headless game
 * connected to a local server. xUnit builds the class anew for each test case, so server and game
 * are fresh each time, and the constructor connects them before a scene is loaded. The tests on
 * screens load "BundleLoader", wait for a scene or a text, let some frames run and then use
 * controls found by name. The helpers at the end share that game: fill sends the registration
 * form, answer closes a prompt, signOut and signIn change the player. Two theories check just the
 * rules for addresses and passwords, without a screen.
 */
using vantrel.cards.archetypes;
using vantrel.login.account;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.profile;
using vantrel.prompts;
using vantrel.prompts.behaviours;
using vantrel.server;
using vrk.core.account;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.tests.login;

/// <summary>From a guest to an account of their own, over the real line, and out of it again.</summary>
public sealed class AccountTests : IDisposable
{
    private const string address = "luna@example.com";
    /// <summary>
    /// Has to pass PasswordUtil.ValidatePassword, since fill registers with it. Two tests also
    /// search the log for this very text, so it must not be a word that gets there for another
    /// reason.
    /// </summary>
    private const string password = "Secret123";

    private readonly LocalServer server = LocalServer.Start(
        new LocalServerSettings { HostFolder = Repository.PackedContent, IsPlayersOwn = true });
    private readonly HeadlessGame game = new(Repository.Content);

    /// <summary>
    /// Field initializers run before this body, so server and game both exist here.
    /// </summary>
    public AccountTests() => game.Connect(server);

    public void Dispose()
    {
        // The game goes first, so that it isn't left running with its server already gone.
        game.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// One long story whose stages need each other: a guest registers, signs out, a second guest
    /// plays, the password brings the first account back, and at last it is deleted. The account
    /// object is held from the beginning, so that its AccountID can be compared with whoever is
    /// signed in later.
    /// </summary>
    [Fact]
    public void Guest_RegistersAndKeepsTheirAccount_WhichOnlyThePasswordOpensThen()
    {
        // The preference autoLoginGuest is left alone here, and the guest gets home without a
        // click. Tests that begin at the panel set it to 0 before they load the scene.
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(isHome);
        var account = AccountProvider.Find().Account;
        Assert.True(account.IsGuest());
        // Takes the address before the form is sent, so that the first fill is refused and the
        // second shows that the form can be sent again.
        server.MakeAccount("taken@example.com", password, "new-player");

        game.RunFrames(15);
        game.Input.Click(game.Find<Button>("register"));
        fill("taken@example.com");
        answer("There is an account with this address already.");
        fill(address);
        answer("Your account is ready.");
        // Asks the object that was found before registering, so the guest's own account has to
        // change; signing in to a new one wouldn't end this wait.
        game.WaitForThreads(() => !account.IsNonVrkAccount(), elapsed: 0.01);
        game.RunFrames(15);
        Assert.False(game.Find<Button>("register").Object.ActiveInHierarchy);
        Assert.Equal((address, "Lunarian"), (account.Username, account.GetAttribute(VantrelAttributes.ScreenName).Value));
        Assert.False(account.IsEmailVerified());

        signOut();
        game.Input.Click(game.Find<Button>("guest"));
        game.RunFrames(15);
        // Takes the button by its index instead of calling answer. Single also fails the test if
        // two such buttons are there at once.
        game.Input.Click(game.All<PromptButtonRenderer>().Single(static button => button.ButtonIndex == 1).GetComponent<Button>()!);
        game.WaitForThreads(isHome, elapsed: 0.01);
        var guest = AccountProvider.Find().Account.AccountID;
        Assert.NotEqual(account.AccountID, guest);

        // A new account wouldn't have the guest's cards.
        signOut();
        // As a guest has played here, a question comes before any form. Its last button leads back
        // to that guest, which the equal AccountID proves.
        game.Input.Click(game.Find<Button>("Create"));
        answer("You have played here as a guest.");
        game.WaitForThreads(isHome, elapsed: 0.01);
        Assert.Equal(guest, AccountProvider.Find().Account.AccountID);

        signOut();
        signIn();
        game.WaitForThreads(isHome, elapsed: 0.01);
        Assert.Equal(account.AccountID, AccountProvider.Find().Account.AccountID);

        // Two prompts follow, the question and then the news that it is done. After them the panel
        // has to be waited for, because signIn writes into its fields at once.
        CommandUtil.Execute(new DeleteAccountCommand());
        answer("Your account will be deleted");
        answer("Your account has been deleted.");
        waitForPanel();
        signIn();
        // A deleted account is refused in the same words as a wrong password.
        waitFor("User name or password is wrong.");

        // Nothing is asked any more.
        game.RunFrames(15);
        game.Input.Click(game.Find<Button>("guest"));
        game.WaitForThreads(isHome, elapsed: 0.01);
        Assert.Empty(server.Faults());
        Assert.DoesNotContain(game.Log, static entry => entry.Contains(password, StringComparison.Ordinal));
    }

    /// <summary>
    /// Begins at the panel, with no guest before, so "Create" opens the form directly. The form is
    /// sent twice: first with a bad address, then with a good one.
    /// </summary>
    [Fact]
    public void NewPlayer_MakesAnAccountBeforeTheyPlay()
    {
        game.Engine.Preferences.SetInt("autoLoginGuest", 0);
        game.Engine.Scenes.Load("BundleLoader");
        waitForPanel();
        game.Input.Click(game.Find<Button>("Create"));

        // What holds it up is marked, and Enter leads there.
        fill("luna");
        // "luna" is no address, while the name and both passwords from fill are good, so exactly
        // one active Flaw is allowed, and its parent has to be the address entry.
        Assert.Equal("address", Assert.Single(game.All<Transform>("Flaw"), static flaw => flaw.Object.ActiveInHierarchy).Parent!.Object.Name);
        // Enter passes over entries that are in order: from the name it goes to the faulty
        // address. Once that is right and the repetition is emptied, the same key at the same
        // place leads to "again".
        enter("name", "address");
        entry("address").SetText(address);
        entry("again").SetText("");
        enter("name", "again");
        fill(address);
        answer("Your account is ready.");
        game.WaitForThreads(isHome, elapsed: 0.01);
        // Registering has to remember user and password by itself, as nobody went through the
        // sign-in panel here.
        Assert.Equal((address, password), (Prefs.Instance.RememberedUser.Get().Get(), Prefs.Instance.RememberedPassword.Get().Get()));
        Assert.Equal(address, AccountProvider.Find().Account.Username);

        // They are reminded of their address until they have confirmed it.
        game.RunFrames(15);
        game.Input.Click(game.Find<Button>("register"));
        answer($"Is the e-mail address of your account right?\n<b>{address}</b>");
        answer("Thank you.");
        game.RunFrames(15);
        Assert.False(game.Find<Button>("register").Object.ActiveInHierarchy);
    }

    /// <summary>The server runs in their game, so nobody has to send them a link.</summary>
    [Fact]
    public void WhoHasForgottenTheirPassword_ChoosesAnother_AndHasAllTheirCards()
    {
        // The account begins with another password than the constant, so coming home with the
        // constant proves that the server took the new one.
        server.MakeAccount(address, "Forgotten1", "returning-player");
        game.Engine.Preferences.SetInt("autoLoginGuest", 0);
        game.Engine.Scenes.Load("BundleLoader");
        waitForPanel();
        // The name has to be written before "Forgot" is pressed: the form that follows is given
        // nothing but passwords, and yet this account must be the one that is opened.
        game.Find<InputField>("name").Text = address;
        game.RunFrame();
        game.Input.Click(game.Find<Button>("Forgot"));
        waitFor("A new password");
        game.Settle();

        foreach (var area in game.All<RegistrationDataEntryArea>())
        {
            area.SetText(password);
        }

        game.Input.Press(Key.Return);
        game.WaitForThreads(isHome, elapsed: 0.01);
        Assert.Equal(address, AccountProvider.Find().Account.Username);
        Assert.Equal(password, Prefs.Instance.RememberedPassword.Get().Get());
        Assert.DoesNotContain(game.Log, static entry => entry.Contains(password, StringComparison.Ordinal));
    }

    /// <summary>It leads from field to field, and sends the form also if nothing is selected any more, since they have pressed the eye.</summary>
    [Fact]
    public void Enter_GoesOnInAnyForm_AndSendsIt()
    {
        // Goes through four forms: sign-in, password change, forgotten password and registration.
        // Each is sent by lookAndSend, so none of them is sent from a field that has just been
        // written in.
        server.MakeAccount("ann", password, "returning-player");
        game.Engine.Preferences.SetInt("autoLoginGuest", 0);
        game.Engine.Scenes.Load("BundleLoader");
        waitForPanel();
        game.Find<InputField>("name").Text = "ann";
        game.Find<InputField>("password").Text = password;
        lookAndSend();
        game.WaitForThreads(isHome, elapsed: 0.01);

        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("ChangePassword")));
        game.RunFrames(15);
        // Enter in an empty field stays there, hence "old" twice. With "old" filled, the same key
        // goes on to "password", which is still empty.
        enter("old", "old");
        entry("old").SetText(password);
        enter("old", "password");
        write();
        lookAndSend();
        waitFor("Use your new password from now on.");

        signOut();
        game.Find<InputField>("name").Text = "ann";
        game.RunFrame();
        game.Input.Click(game.Find<Button>("Forgot"));
        waitFor("A new password");
        entry("password").SetText(password);
        enter("password", "again");
        write();
        lookAndSend();
        game.WaitForThreads(isHome, elapsed: 0.01);

        signOut();
        game.Input.Click(game.Find<Button>("Create"));
        waitFor("The same password again");
        write();
        lookAndSend();
        waitFor("Your account is ready.");

        void write()
        {
            foreach (var area in game.All<RegistrationDataEntryArea>())
            {
                // One switch serves all the forms. In the password change "old", "password" and
                // "again" fall to the default, so the new password equals the old one, which the
                // form accepts; registration also has "address" and "name".
                area.SetText(area.Object.Name switch { "address" => address, "name" => "Lunarian", _ => password });
            }
        }

        void lookAndSend()
        {
            game.RunFrames(35);
            game.Input.Click(game.All<ChangePasswordToggleButton>()[^1].GetComponent<Toggle>()!);
            game.Input.Press(Key.Return);
        }
    }

    /// <summary>All that players can do with their account, with whatever they have at hand.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Player_ChangesTheirPassword_AndDeletesTheirAccount(string device)
    {
        // Keeps the password rules and differs from the first password. The last sign-in uses it,
        // so the refusal there comes from the deletion and not from an outdated password.
        const string next = "Secret456";
        // Player turns Use into whatever the device does to reach a control, so the steps below
        // are the same for all four. Text is typed through game.Input in each case.
        var player = new Player(game, device);
        server.MakeAccount(address, password, "returning-player");
        game.Engine.Preferences.SetInt("autoLoginGuest", 0);
        game.Engine.Scenes.Load("BundleLoader");
        waitForPanel();
        write("name", address);
        write("password", password);
        use("signIn");
        game.WaitForThreads(isHome, elapsed: 0.01);
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("VRKAccountDialog")));

        // The log tells it, too.
        game.ExpectsErrors = true;
        use("password");
        change("Wrong123");
        waitFor("The current password is wrong.");
        use("GreenButton");
        // After the refusal is closed the cursor has to be back in the old password, the entry
        // that was wrong.
        Assert.True(last<InputField>("old").IsEditing);
        change(password);
        waitFor("Use your new password from now on.");
        use("GreenButton");

        // Green declines and red deletes. The address still has to be shown after the first round,
        // and only the second round removes the account.
        use("delete");
        use("GreenButton");
        Assert.Contains(address, game.Texts("Account"));
        use("delete");
        use("RedButton");
        waitFor("Your account has been deleted.");
        use("GreenButton");
        waitForPanel();
        // The panel must not offer the deleted account's name and password again.
        Assert.Equal(("", ""), (game.Find<InputField>("name").Text, game.Find<InputField>("password").Text));

        write("name", address);
        write("password", next);
        use("signIn");
        waitFor("User name or password is wrong.");

        void change(string old)
        {
            write("old", old);
            write("password", next);
            write("again", next);
            use("save");
        }

        // Ctrl+A selects what is there, so the typed text replaces it. Without that, a second call
        // for the same field could add to the first, such as the good password behind "Wrong123".
        void write(string place, string text)
        {
            player.Use(last<InputField>(place));
            game.Input.Press(Key.LeftControl, Key.A);
            game.Input.Type(text);
        }

        void use(string name)
        {
            game.RunFrames(15);
            player.Use(last<Selectable>(name));
            game.RunFrames(15);
        }

        // What lies below may have the same name.
        T last<T>(string name)
            where T : Selectable => game.All<T>(name).Last(static control => control.ActiveAndEnabled);
    }

    [Theory]
    [InlineData("me@mail.com", true)]
    [InlineData("Me.Too+1@Mail.Example.COM", true)]
    [InlineData("\"me and you\"@mail.com", true)]
    [InlineData("write to me@mail.com", false)]
    [InlineData("me@mail.com please", false)]
    [InlineData("me@mail", false)]
    [InlineData("me..too@mail.com", false)]
    [InlineData("", false)]
    public void Address_HasToBeOneAsAWhole(string text, bool isValid) => Assert.Equal(isValid, PlayerRegistrationDialog.IsEmailAddressValid(text));

    /// <summary>
    /// "Secre12" has 7 characters and fails, "Secret12" has 8 and passes. The last case has letters
    /// that are neither capital nor small, and they must not be held against the player.
    /// </summary>
    [Theory]
    [InlineData("secret12", false)]
    [InlineData("Secret12", true)]
    [InlineData("Secretly", false)]
    [InlineData("Secre12", false)]
    [InlineData("一二三四五六七八1", true)]
    public void Password_NeedsADigitAndBothKindsOfLetters(string text, bool isValid) => Assert.Equal(isValid, PasswordUtil.ValidatePassword(text));

    private static bool isHome() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing;

    /// <summary>
    /// Waits for the session to end before it looks for the panel, so that the next sign-in doesn't
    /// meet the old session.
    /// </summary>
    private void signOut()
    {
        CommandUtil.Execute(new vantrel.login.Logout());
        game.WaitForThreads(static () => !SessionProvider.Find().Initialized, elapsed: 0.01);
        waitForPanel();
    }

    /// <summary>
    /// Contains compares whole texts here, so one has to be exactly "Welcome"; waitFor also finds
    /// words within a text.
    /// </summary>
    private void waitForPanel()
    {
        game.WaitForThreads(() => game.Texts().Contains("Welcome"), elapsed: 0.01);
        game.RunFrames(15);
    }

    /// <summary>
    /// Needs the panel on the screen and doesn't wait for the outcome, since callers expect a
    /// refusal as well as success.
    /// </summary>
    private void signIn()
    {
        game.Find<InputField>("name").Text = address;
        game.Find<InputField>("password").Text = password;
        game.Input.Click(game.Find<Button>("signIn"));
    }

    /// <summary>
    /// Sends the registration form with the given address and otherwise good entries. All four are
    /// set each time, so whatever a refused attempt left is replaced. The caller has to wait for
    /// the outcome.
    /// </summary>
    private void fill(string email)
    {
        game.WaitForThreads(() => game.Texts().Contains("The same password again"), elapsed: 0.01);
        game.RunFrames(15);

        foreach (var (area, text) in (ReadOnlySpan<(string, string)>)[("address", email), ("name", "Lunarian"), ("password", password), ("again", password)])
        {
            entry(area).SetText(text);
        }

        game.RunFrame();
        game.Input.Click(game.Find<Button>("submit"));
    }

    /// <summary>
    /// Single throws unless exactly one entry has the name, so two open forms with the same entries
    /// would fail the test.
    /// </summary>
    private RegistrationDataEntryArea entry(string name) => game.All<RegistrationDataEntryArea>().Single(entry => entry.Object.Name == name);

    /// <summary>
    /// Presses Enter in one entry and checks which one is being edited then. Both names may be the
    /// same if the cursor has to stay.
    /// </summary>
    private void enter(string from, string expected)
    {
        game.Input.Click(entry(from).Object.GetComponentInChildren<InputField>()!);
        game.Input.Press(Key.Return);
        Assert.True(entry(expected).Object.GetComponentInChildren<InputField>()!.IsEditing);
    }

    private void waitFor(string words) =>
        game.WaitForThreads(() => game.Texts().Any(text => text.Contains(words, StringComparison.Ordinal)), elapsed: 0.01, what: words);

    /// <summary>Waits for something that the game tells or asks, and presses its last button.</summary>
    private void answer(string beginning)
    {
        waitFor(beginning);
        game.RunFrames(15);
        // The highest ButtonIndex wins: of buttons 0 and 1 it presses 1, and a lone button is
        // pressed whatever its index. Buttons of all prompts are compared, so just one prompt
        // should be open.
        game.Input.Click(game.All<PromptButtonRenderer>().MaxBy(static button => button.ButtonIndex)!.GetComponent<Button>()!);
    }
}
