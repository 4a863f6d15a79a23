/*
 * Changes who the signed-in player is, by account attributes and cohort messages, and checks what
 * screens, prompts and server answers make of it. Some tests write a small scene called Hall and
 * look at which objects are active in it; others bring a guest home through comeHomeAsGuest, or
 * run a single command until it has completed. What the server sends arrives only while the game
 * runs, so a test must wait for the account to show it before it opens a scene or moves on.
 */
using vantrel.cards.archetypes;
using vantrel.cohorts;
using vantrel.login.account;
using vantrel.navigation;
using vantrel.news;
using vantrel.profile;
using vantrel.prompts;
using vantrel.startup;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.ids;
using vrk.core.match.selection;
using vrk.engine.ui;
using vrk.platform;
using vrk.platform.registration;

namespace vantrel.tests.login;

/// <summary>What depends on who the player is.</summary>
public sealed class AccountStateTests : IDisposable
{
    /// <summary>
    /// Three cohorts of the experiment named by PromptPlayerForRegistration.Registrations. Guests
    /// in the first are not asked to register when they come home. In the second they can decline
    /// and are not asked again, and in the third declining would sign them out.
    /// </summary>
    private const string free = "83e9e93c-9f11-4d14-989c-506bb8d8981b";
    private const string optional = "1fbae7cf-0639-4141-a985-c5d3f10d5885";
    private const string strict = "e4597997-e80b-4971-add0-2829fd7ad89b";

    private readonly SignedInGame game = new("returning-player");

    public void Dispose() => game.Dispose();

    /// <summary>One scene with something for everybody; in the end only what is meant for this player is there, or was done.</summary>
    [Theory]
    [InlineData(false, "Luna", free, "others, member")]
    [InlineData(true, "guest_1", strict, "guests, register, guest")]
    [InlineData(true, "guest_1", free, "guests, register, member")]
    [InlineData(true, "Luna", strict, "guests, register, member")]
    public void Player_FindsWhatIsMeantForThem(bool isGuest, string name, string cohort, string expected)
    {
        game.Write(
            "scenes/Hall",
            """
            <Scene>
              <Object name='Rules'>
                <SetActiveByAccountRegistrationState objects='@guests' showForGuests='true'/>
                <SetActiveByAccountRegistrationState objects='@others' showForRegisteredUsers='true'/>
                <ShowRegistrationNag nag='@register'/>
                <SwitchEventsForGuests eventForGuestUsers='@guest.SetActive(true)' eventForRegisteredUsers='@member.SetActive(true)'/>
              </Object>
              <Object id='guests' active='false'/><Object id='others' active='false'/><Object id='register' active='false'/>
              <Object id='guest' active='false'/><Object id='member' active='false'/>
            </Scene>
            """);
        var account = AccountProvider.Find().Account;
        // For guests the reminder counts as not yet dismissed, so register is expected in the
        // three guest cases and missing in the other.
        vantrel.preferences.Prefs.Instance.HasDismissedRegistrationNag.Set(!isGuest);
        account.UpdateWith([VantrelAttributes.GuestAccount.Factory(isGuest), VantrelAttributes.ScreenName.Factory(name)]);
        // With three dollar signs only triple braces insert a value; the single and double braces
        // of the JSON stay as they are.
        game.Server.Sessions[0].Tell("CohortsForAccount", $$$"""{"cohorts": {"{{{PromptPlayerForRegistration.Registrations}}}": "{{{cohort}}}"}}""");
        // A message without any cohorts has to be coped with as well.
        game.Server.Sessions[0].Tell("CohortsForAccount", """{"cohortFeatures": ["none"]}""");
        game.WaitForThreads(() => account.IsInABTestCohort(PromptPlayerForRegistration.Registrations, new CohortID(cohort)));
        game.Open("Hall");
        // The guest event runs only where three things meet: a guest account, the name guest_1 and
        // the strict cohort. With the name Luna or the free cohort the member event runs instead,
        // although guests and register are still shown.
        game.Find<SwitchEventsForGuests>().ExecuteEvent();
        game.RunFrames(2);
        // Rules is active in each case and would only be noise. Objects of other scenes are found
        // as well, so the scene's name has to be checked.
        Assert.Equal(
            expected,
            string.Join(", ", game.All<Transform>().Where(static node => node.Object is { ActiveInHierarchy: true, Name: not "Rules" }
                && node.Object.Scene?.Name == "Hall").Select(static node => node.Object.Name)));
    }

    [Theory]
    [InlineData(free, true, "free")]
    [InlineData(strict, false, "strict")]
    public void Experiment_ShowsPlayersTheirVariant(string cohort, bool mayPress, string expected)
    {
        game.Write(
            "scenes/Hall",
            $"""
            <Scene>
              <Object name='Rules'>
                <ABTestCohortValidator experimentId='{PromptPlayerForRegistration.Registrations}' cohortId='{free}'/>
                <EventsForABTestCohort experimentId='{PromptPlayerForRegistration.Registrations}'>
                  <Cohorts><EventsByCohort cohortId='{free}' events='@free.SetActive(true)'/><EventsByCohort cohortId='{strict}' events='@strict.SetActive(true)'/></Cohorts>
                </EventsForABTestCohort>
              </Object>
              <Object id='free' active='false'/><Object id='strict' active='false'/>
            </Scene>
            """);
        var account = AccountProvider.Find().Account;
        // The cohort is put straight into the account here, without a message from the server, so
        // there is nothing to wait for before the scene opens.
        account.UpdateWith([VantrelAttributes.ABTestingCohorts.Factory(new() { [PromptPlayerForRegistration.Registrations] = new CohortID(cohort) })]);
        game.Open("Hall");
        game.Find<EventsForABTestCohort>().Event_Invoke();
        // The validator always asks for the free cohort, so it says yes in the first case and no
        // in the second. The events follow the player's own cohort, and each case activates the
        // object of that name.
        Assert.Equal((mayPress, true), (game.Find<ABTestCohortValidator>().Validate, game.Find<Transform>(expected).Object.ActiveSelf));
    }

    /// <summary>Where the server wants guests to register, they are asked whenever they come home.</summary>
    [Theory]
    [InlineData(free, false)]
    [InlineData(strict, true)]
    public void Guest_IsAskedToRegister_OnComingHome(string cohort, bool isAsked)
    {
        comeHomeAsGuest(cohort);
        // These words belong to the registration form, so finding them means that the guest is
        // being asked.
        Assert.Equal(isAsked, game.Texts("Prompts").Contains("The same password again"));
    }

    [Fact]
    public void GuestWhoRegistersLater_IsLeftInPeace()
    {
        comeHomeAsGuest(optional);
        game.Input.Click(game.Find<Button>("cancel"));
        game.Settle();
        // The player has to leave the home screen first; only a second arrival can show that their
        // no was remembered.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Collection));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Collection), elapsed: 0.01);
        comeHomeAsGuest(optional);
        Assert.DoesNotContain("The same password again", game.Texts("Prompts"));
    }

    /// <summary>The question goes with the screen. That isn't the player's no, which would sign them out.</summary>
    [Fact]
    public void GuestWhoIsAskedToRegister_CanStillBeLedIntoAMatch()
    {
        comeHomeAsGuest(strict);
        game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.Zero);
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // It isn't enough that the form is out of sight: the command behind it must have ended
        // too.
        Assert.False(CommandRegistry.IsRunning<ShowRegistrationUpSellPrompt>());
    }

    [Fact]
    public void Player_SaysWhatTheyLike_AndFindsItMarkedTheNextTime()
    {
        choose("explorer");
        // The choice must have reached the account before the question is shown again, because the
        // mark is expected to come from there.
        game.WaitForThreads(static () => AccountProvider.Find().Account.GetPlayerType() == PlayerTypes.Explorer);
        CommandUtil.Execute(new PresentPlayerTypeChoice());
        game.RunFrames(20);
        // Exactly one button may be marked; Single fails on none as well as on two.
        Assert.Equal("Explorer", Assert.Single(game.All<PlayerTypeChoiceButton>(), static button => button.IsMarked).Type);

        // Opens the question and clicks the answer, whatever the case of its letters: "explorer"
        // finds the button of type Explorer.
        void choose(string type)
        {
            CommandUtil.Execute(new PresentPlayerTypeChoice());
            game.RunFrames(20);
            game.Input.Click(
                game.All<PlayerTypeChoiceButton>().Find(button => button.Type.Equals(type, StringComparison.OrdinalIgnoreCase))!.GetComponent<Button>()!);
            game.RunFrames(20);
        }
    }

    [Fact]
    public void Password_CanBeRead_WhileThePlayerWantsTo()
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("ChangePassword")));
        game.RunFrames(20);
        game.All<RegistrationDataEntryArea>()[0].SetText("Secret12");
        // Eight letters show as eight dots. The first click on the toggle shows the word itself,
        // the second hides it again.
        Assert.Contains("••••••••", game.Texts("Prompts"));
        game.Input.Click(game.All<ChangePasswordToggleButton>()[0].GetComponent<Toggle>()!);
        Assert.Contains("Secret12", game.Texts("Prompts"));
        game.Input.Click(game.All<ChangePasswordToggleButton>()[0].GetComponent<Toggle>()!);
        Assert.DoesNotContain("Secret12", game.Texts("Prompts"));
    }

    [Fact]
    public void Passwords_AreWrittenOneAfterTheOther()
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("ChangePassword")));
        game.RunFrames(20);

        // No field is clicked, so the first one must have the focus when the prompt opens, and Tab
        // must lead straight to the next entry. If it stopped at a toggle in between, a word would
        // be missing below.
        foreach (var password in (ReadOnlySpan<string>)["old", "new", "new"])
        {
            game.Input.Type(password);
            game.Input.Press(Key.Tab);
        }

        Assert.Equal(["old", "new", "new"], game.All<RegistrationDataEntryArea>().Select(static entry => entry.EnteredText));
    }

    [Fact]
    public void AccountOfAnotherSystem_IsForgotten()
    {
        // The ampersand in "a&b" would end the value in a query or form body if it were sent
        // without being escaped.
        var unlinking = new UnlinkXboxLiveAccount(vantrel.preferences.Prefs.Instance.PlatformAuthURL, "vantrel", "a&b", PlatformProvider.Token!);
        CommandUtil.Execute(unlinking);
        game.WaitForThreads(() => unlinking.Completed);
        Assert.True(unlinking.Status.Succeeded);
    }

    /// <summary>No mail leaves this server, and it says so.</summary>
    [Theory]
    [InlineData("dove@example.com", 501)]
    [InlineData("a dove", 400)]
    public void Player_InvitesAFriend(string address, int expected)
    {
        var invitation = new SendInvitationEmail(vantrel.preferences.Prefs.Instance.PlatformAuthURL, "vantrel", address, "Come and play!", "en_US");
        CommandUtil.Execute(invitation);
        game.WaitForThreads(() => invitation.Completed);
        // A proper address leaves one entry in Feedback even though the answer is 501. A malformed
        // one is turned down with 400 and leaves none.
        Assert.Equal((expected, expected == 501 ? 1 : 0), (invitation.Status.Code, game.Server.Feedback.Count));
    }

    /// <summary>The client's word doesn't count.</summary>
    [Fact]
    public void Picture_CanBeChosen_IfThePlayerOwnsIt()
    {
        // Has to be set before the command runs, because the refusal is an error that this test
        // wants.
        game.ExpectsErrors = true;
        // A new Guid is an archetype that the player can't own.
        var refused = new SetPlayerAccountAvatar(new ArchetypeID(Guid.NewGuid().ToString()));
        CommandUtil.Execute(refused);
        game.WaitForThreads(() => refused.Completed);
        Assert.Equal((false, "looks.notOwned"), (refused.Succeeded, refused.FailureMessage));
    }

    /// <summary>
    /// Spaces and capitals don't matter, so " TRUE " switches the feature on. "perhaps" doesn't,
    /// and neither does the entry for Android. Where the group or the option is missing, or the
    /// text is no JSON at all, the results are false, 0 and null.
    /// </summary>
    [Theory]
    [InlineData("""{"Switchboard": {"news": {"Desktop": " TRUE "}}, "CohortTypes": {"look": 50}, "Options": {"word": "dove"}}""", true, 1, "dove")]
    [InlineData("""{"Switchboard": {"news": {"Desktop": "perhaps", "Android": "true"}}}""", false, 0, null)]
    [InlineData("no words at all", false, 0, null)]
    public void Host_CanChangeWhatIsUsual(string config, bool isOn, int group, string? option)
    {
        // The text must be in place before the provider is added, since that fetches it without
        // being asked.
        game.Server.ClientConfig = config;
        var known = game.AddService<ClientConfigProvider>();
        // This must come true even for a text that can't be read, or the last case would never get
        // past the wait.
        game.WaitForThreads(() => known.Initialized);
        // The return value isn't needed: a missing option leaves word null, which is what the
        // other two cases expect.
        known.TryGetClientConfigOption("word", out var word);
        Assert.Equal((isOn, group, option), (known.GetClientConfigFeatureStatus("news"), known.GetCohortGroupFromType("look", 50), word));
    }

    /// <summary>
    /// Turns the signed-in account into guest_1 of the given cohort and sends it to the home
    /// screen. It can be called again in the same test, once the player has gone elsewhere.
    /// </summary>
    private void comeHomeAsGuest(string cohort)
    {
        var account = AccountProvider.Find().Account;
        account.UpdateWith([VantrelAttributes.GuestAccount.Factory(true), VantrelAttributes.ScreenName.Factory("guest_1")]);
        game.Server.Sessions[0].Tell("CohortsForAccount", $$$"""{"cohorts": {"{{{PromptPlayerForRegistration.Registrations}}}": "{{{cohort}}}"}}""");
        // Both must be known before the player sets out, because whether to ask is decided on
        // arrival, and by the cohort.
        game.WaitForThreads(() => Finder.FindOrThrow<QuilBytesProvider>().Initialized
            && account.IsInABTestCohort(PromptPlayerForRegistration.Registrations, new CohortID(cohort)));
        CommandUtil.Execute(new GoToLanding());
        game.WaitForThreads(
            static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing), elapsed: 0.01);
        // Gives the form time to open. Without it, a test that expects no form would pass just
        // because it looked too early.
        game.RunFrames(30);
    }
}
