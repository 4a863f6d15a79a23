/*
 * Opens the options in a scene of their own and works them by mouse, keys, finger and gamepad. A
 * test changes some rows, leaves by "save", "cancel", Escape or a press beside them, and compares
 * the preferences with what the engine really does with sound, screen and quality. Some options
 * act at once and others wait until the options are left, so cancelling has to undo the first kind
 * and forget the second. Reports stands in for the analytics service, and its lines tell which
 * changes a save has announced.
 */
using vantrel.analytics;
using vantrel.input;
using vantrel.options;
using vantrel.preferences;
using vantrel.prompts.behaviours;
using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.video;
using vrk.engine.host;
using vrk.engine.sound;
using vrk.engine.ui;

namespace vantrel.tests.options;

/// <summary>The options as players use them, in the scene that shows them alone.</summary>
public sealed class OptionsTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly Reports reports;

    public OptionsTests()
    {
        game.Engine.Scenes.Load("test/Options");
        game.RunFrame();
        var services = Finder.FindOrThrow<AnalyticsManager>();
        // Takes the place of the real service on the same scene object before the options are
        // opened, so that what they send ends up in its lines.
        reports = services.Object.AddComponent<Reports>();
        services.DestroyNow();
        open();
    }

    private static Prefs prefs => Prefs.Instance;

    private bool isOpen => game.All<GameplayPreferences>().Count > 0;

    public void Dispose() => game.Dispose();

    [Fact]
    public void OptionsForPlaying_ChangeWhenTheyAreSaved()
    {
        game.Input.Click(game.Find<Toggle>("spectators"));
        game.Input.Click(game.Find<Toggle>("shake"));
        // The rows have changed but the preferences have not: these two wait for the save.
        Assert.True(prefs.IsObservable && prefs.EnableScreenShake);

        game.Input.Click(game.Find<Button>("save"));

        Assert.False(prefs.IsObservable || prefs.EnableScreenShake);
        // The default passed here is 1, so 0 can only come from a value that was really stored.
        Assert.Equal(0, game.Engine.Preferences.GetInt("enableScreenShake", 1));
        Assert.False(isOpen);
        // Both changes of one save arrive in a single message.
        Assert.Equal(["GameplayPrefChanges: Enable Spectator Mode=False, Enable Screen Shake=False"], reports.Lines);
    }

    [Fact]
    public void OptionsForPlaying_ForgetWhatWasCancelled()
    {
        game.Input.Click(game.Find<Toggle>("shake"));
        game.Input.Click(game.Find<Button>("cancel"));
        Assert.False(isOpen);
        open();
        Assert.True(game.Find<Toggle>("shake").IsOn);

        game.Input.Click(game.Find<Button>("save"));
        Assert.True(prefs.EnableScreenShake);
        // Saving without a change announces nothing, which also shows that the cancelled one was
        // truly forgotten.
        Assert.Empty(reports.Lines);
    }

    /// <summary>Players have seen the clock change and heard the music grow quieter, so to them it is done.</summary>
    [Theory]
    [InlineData("Escape")]
    [InlineData("a press beside them")]
    public void WhoeverOnlyClosesTheOptions_KeepsWhatTheyHaveChosen(string way)
    {
        game.Input.Click(game.Find<Toggle>("clock"));
        game.Input.Click(game.Find<Toggle>("music"));
        game.Input.Click(game.Find<Toggle>("shake"));
        // Leaves the music time to fade; the volume is compared at the end.
        game.RunFrames(40);

        if (way == "Escape")
        {
            game.Input.Press(Key.Escape);
        }
        else
        {
            // A point near the corner of the screen, outside the options.
            game.Input.Click(new Vector2(10, 10));
        }

        game.RunFrames(30);
        Assert.False(isOpen);
        Assert.True(prefs.ShouldUse24HourClock && !prefs.EnableScreenShake);
        // The music is still silent after closing. Had closing counted as cancelling, its volume
        // would be back.
        Assert.Equal(0, SoundController.Current!.GetCategory("Music").Volume);
    }

    [Fact]
    public void OptionsForGamepads_ShowWhileThereIsOne()
    {
        var (support, rumble) = (game.Find<Toggle>("gamepad"), game.Find<Toggle>("rumble"));
        Assert.False(support.ActiveAndEnabled || rumble.ActiveAndEnabled);

        game.Input.PlugGamepad();
        game.RunFrame();
        // A gamepad brings up the row for support but not yet the one for rumble, which depends on
        // that support being switched on.
        Assert.True(support.ActiveAndEnabled && !rumble.ActiveAndEnabled);

        support.IsOn = true;
        game.RunFrame();
        Assert.True(rumble.ActiveAndEnabled);
    }

    /// <summary>Whoever looks for that option touches the gamepad, and is asked just then.</summary>
    [Fact]
    public void WhatIsDecidedMeanwhile_ShowsInTheOptions_AndIsNotUndoneByThem()
    {
        game.Input.Click(game.Find<Toggle>("shake"));
        // Set past the options while they are open with a change of their own not yet saved. The
        // row has to follow, else saving would write its old state over the new one.
        prefs.EnableGamepadSupport.Set(true);
        game.RunFrame();
        Assert.True(game.Find<Toggle>("gamepad").IsOn);

        game.Input.Click(game.Find<Button>("save"));
        Assert.True(prefs.EnableGamepadSupport && !prefs.EnableScreenShake);
    }

    /// <summary>Keys are held for a card as well, also where the player has left the gamepad at home.</summary>
    [Fact]
    public void WhoeverHoldsKeysForCards_CanStopThat()
    {
        prefs.UseDelayedConfirmationForGamepad.Set(true);
        game.Input.Press(Key.Escape);
        game.RunFrames(20);
        open();
        // No gamepad is plugged in here, so the row has to be there for the keys' sake.
        game.Input.Click(game.Find<Toggle>("hold"));
        game.Input.Click(game.Find<Button>("save"));
        Assert.False(prefs.UseDelayedConfirmationForGamepad);
    }

    [Theory]
    [InlineData(Key.B, Key.B, "B", "")]
    [InlineData(Key.A, Key.Space, "Space", "That key is taken")]
    [InlineData(Key.LeftShift, Key.Space, "Space", "That key is taken")]
    [InlineData(Key.Escape, Key.Space, "Space", "")]
    public void Hotkey_TakesTheNextKeyThatIsFree(Key pressed, Key taken, string shown, string notice)
    {
        game.Input.Click(game.Find<Toggle>("next"));
        game.Input.Press(pressed);

        // The key is in the preferences before anything is saved. B is free and is taken. A and
        // the left shift are refused, so Space stays, the notice shows and the row goes on
        // waiting. Escape gives up without a notice.
        Assert.Equal((int)taken, prefs.Hotkey_NextAction);
        Assert.Contains(shown, game.Texts("next"));
        Assert.Equal(notice.Length > 0, game.Texts("next").Contains("That key is taken"));
        Assert.Equal(notice.Length > 0, game.Find<Toggle>("next").IsOn);
    }

    /// <summary>The row is selected meanwhile, and these keys press what is selected.</summary>
    [Fact]
    public void Hotkey_CanBeAKeyThatPressesButtons()
    {
        var row = game.Find<Toggle>("attack");
        game.Input.GoTo(row);
        game.Input.Press(Key.Return);
        Assert.True(row.IsOn);

        // The row would be off after this press in any case, whether Return was chosen or merely
        // pressed the row. The stored key below tells the two apart.
        game.Input.Press(Key.Return);

        Assert.False(row.IsOn);
        Assert.Equal((int)Key.Return, prefs.Hotkey_AttackWithAll);
    }

    [Fact]
    public void Hotkey_IsNotChosen_ByAKeyThatIsMeantForAnotherControl()
    {
        game.Input.Click(game.Find<Toggle>("next"));
        // Using another control ends the waiting, so B reaches no row and Space stays.
        game.Input.Click(game.Find<DropDown>("quality"));
        game.Input.Press(Key.B);

        Assert.Equal((int)Key.Space, prefs.Hotkey_NextAction);
        Assert.False(game.Find<Toggle>("next").IsOn);
        // Navigation has to be on again when the row stops waiting, or keys could no longer move
        // through the options.
        Assert.True(EventSystem.Current!.SendsNavigation);
    }

    /// <summary>They came there by chance, and have no key to press.</summary>
    [Theory]
    [InlineData("finger")]
    [InlineData("gamepad")]
    public void Hotkey_LetsPlayersGoWhoHaveNoKeys(string device)
    {
        var (player, row, clock) = (new Player(game, device), game.Find<Toggle>("next"), game.Find<Toggle>("clock"));
        player.Use(row);
        Assert.True(row.IsOn);

        if (!player.Points)
        {
            // A player who can't point needs a button to stop the waiting before moving on to
            // another row.
            game.Input.Press(GamepadButton.East);
            Assert.False(row.IsOn);
        }

        // For a finger this one touch does both: it ends the waiting and switches the clock on.
        player.Use(clock);
        Assert.True(clock.IsOn);
        Assert.False(row.IsOn);
    }

    /// <summary>Sliders have no use for it, and nothing else may change unseen.</summary>
    [Fact]
    public void Enter_DoesNothing_WhereItIsOfNoUse()
    {
        game.Input.Press(Key.Return);
        game.Input.GoTo(game.Find<Slider>("music"));
        game.Input.Press(Key.Return);
        game.Input.Click(game.Find<Button>("save"));
        // Any option changed by Return would be announced by the save, so no lines means that
        // nothing changed, on the slider or before it.
        Assert.Empty(reports.Lines);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Hotkey_SaysWhyItCannotBeChosen(string device)
    {
        var (player, row) = (new Player(game, device), game.Find<Toggle>("next"));
        player.Use(game.Find<Toggle>("hotkeys"));
        Assert.False(row.Interactable);

        if (player.Points)
        {
            // A pointing device has to rest on the row, while keys and gamepads select it; either
            // way the tooltip should come although the row can't be used.
            game.Input.MoveMouse(game.Input.PointOf(row));
        }
        else
        {
            player.GoTo(row);
        }

        game.RunFrames(20);
        Assert.Contains("Hotkeys are switched off.", game.Texts("TooltipArea"));
    }

    /// <summary>What a key does moves with it to the next one.</summary>
    [Fact]
    public void Hotkey_DoesWhatItIsFor()
    {
        var (done, action) = (0, new InputAction { InputId = "ContinueNextAction", Action = new SceneEvent() });
        action.Action.AddListener(() => done++);
        game.Find<GlobalInputDispatcher>().RegisterInput(action);
        // The options are closed before the key is tried, so that it goes to the game and not to a
        // row.
        game.Input.Click(game.Find<Button>("cancel"));
        game.RunFrames(10);
        game.Input.Press(Key.Space);
        Assert.Equal(1, done);

        open();
        game.Input.Click(game.Find<Toggle>("next"));
        game.Input.Press(Key.B);
        game.Input.Click(game.Find<Button>("save"));
        game.RunFrames(10);
        game.Input.Press(Key.Space);
        // Still 1: after the change Space has lost its effect, and B has it from the next line on.
        Assert.Equal(1, done);
        game.Input.Press(Key.B);
        Assert.Equal(2, done);

        prefs.DisableHotKeys.Set(true);
        game.RunFrame();
        game.Input.Press(Key.B);
        // Switched off, B does nothing and the count stays at 2.
        Assert.Equal(2, done);

        // A gamepad has no other button for it.
        prefs.EnableGamepadSupport.Set(true);
        game.Input.Press(GamepadButton.Down);
        game.Input.Press(GamepadButton.RightTrigger);
        // The count rises although hotkeys are still switched off, as that setting is for keys and
        // leaves the gamepad alone.
        Assert.Equal(3, done);
    }

    /// <summary>Players may have chosen it where a newer version of the game runs.</summary>
    [Fact]
    public void HotkeyThatThisVersionDoesNotKnow_IsNone()
    {
        // No key has this number. The options must go on working with it, which shows in that
        // Escape still closes them.
        prefs.Hotkey_NextAction.Set(999);
        game.RunFrames(2);
        game.Input.Press(Key.Escape);
        game.RunFrames(10);
        Assert.False(isOpen);
    }

    [Fact]
    public void OptionsForDevices_CanBeCancelled()
    {
        game.Input.Click(game.Find<Toggle>("next"));
        game.Input.Press(Key.B);
        game.Input.Click(game.Find<Toggle>("clock"));
        game.Find<DropDown>("quality").Value = 1;
        game.Find<DropDown>("resolution").Value = 0;
        game.Input.Click(game.Find<Toggle>("replay"));
        // The clock has changed already, before any save, so the cancelling below has something to
        // undo and not just to forget.
        Assert.True(prefs.ShouldUse24HourClock);

        game.Input.Click(game.Find<Button>("cancel"));

        Assert.Equal((int)Key.Space, prefs.Hotkey_NextAction);
        Assert.False(prefs.ShouldUse24HourClock);
        Assert.Equal("Auto", prefs.QualityLevel);
        Assert.Equal(new ScreenResolution(1920, 1080), ScreenResolution.Current);
        // The row for the key was left by choosing one, and navigation must have come back after
        // that too.
        Assert.True(EventSystem.Current!.SendsNavigation);
    }

    [Fact]
    public void QualityAndScreenSize_AreApplied()
    {
        Assert.Equal(1, game.Engine.Drawing.QualityLevel);
        game.Find<DropDown>("quality").Value = 1;
        // Going to 1 and back to 0 ends where it began, so the first save has no change of quality
        // to announce.
        game.Find<DropDown>("quality").Value = 0;
        game.Find<DropDown>("resolution").Value = 0;
        game.Input.Click(game.Find<Toggle>("window"));

        game.Input.Click(game.Find<Button>("save"));

        // This machine has no graphics card, so "Auto" means the same.
        Assert.Equal((0, "Auto"), (game.Engine.Drawing.QualityLevel, prefs.QualityLevel));
        Assert.Equal((new ScreenResolution(1280, 720), WindowMode.FullScreen), (ScreenResolution.Current, game.Host.Window.Mode));

        open();
        game.Find<DropDown>("quality").Value = 1;
        game.Input.Click(game.Find<Button>("save"));
        Assert.Equal((1, "High"), (game.Engine.Drawing.QualityLevel, prefs.QualityLevel));
        // Two saves, two lines: the first names only the resolution, the second only the quality.
        Assert.Equal(["AudioVideoPrefChanges: Resolution=1280x720", "AudioVideoPrefChanges: Quality Level=High"], reports.Lines);
    }

    /// <summary>It would lie below the list.</summary>
    [Fact]
    public void DialogThatComes_ClosesAnOpenList()
    {
        var quality = game.Find<DropDown>("quality");
        game.Input.Click(quality);
        Assert.True(quality.IsOpen);

        game.Find<DisplayDialogPrompt>().Event_DisplayDialog("Glossary");
        // Lets the dialog finish coming before the list is looked at.
        game.Settle();

        Assert.False(quality.IsOpen);
    }

    /// <summary>It is what a screen setting is by default, but not what the game opens with.</summary>
    [Fact]
    public void WholeScreen_IsStillChosenAtTheNextStart()
    {
        game.Input.Click(game.Find<Toggle>("window"));
        game.Input.Click(game.Find<Button>("save"));

        // Looks for a stored entry. One left out because it equals the default would not be found,
        // and the next start would bring the window back.
        Assert.Equal(new ScreenSettings(ScreenResolution.Native, IsWindowed: false), ScreenPrefsDefinition.Find(game.Engine.Preferences));
    }

    /// <summary>Windows can have any size, and lists have only some.</summary>
    [Fact]
    public void SizeThatIsNoneOfTheChoices_StaysAsItIs()
    {
        game.Host.Screen.Size = new Vector2(1300, 750);
        // The size changed while the options were open, so they are closed and opened anew to read
        // it.
        game.Input.Click(game.Find<Button>("cancel"));
        open();
        // No entry of the list fits, so nothing is chosen and the label gives the real size.
        Assert.Equal(-1, game.Find<DropDown>("resolution").Value);
        Assert.Contains("1300 × 750", game.Texts("resolution"));

        game.Input.Click(game.Find<Button>("save"));

        // Saving with nothing chosen must not resize the window to some entry of the list.
        Assert.Equal(new ScreenResolution(1300, 750), ScreenResolution.Current);
        Assert.Empty(reports.Lines);
    }

    /// <summary>What the player tries out is heard at once, and stored only when they save it.</summary>
    [Fact]
    public void Volumes_AreHeardAtOnce_AndKeptOnceTheyAreSaved()
    {
        var (music, cards) = (SoundController.Current!.GetCategory("Music"), SoundController.Current.GetCategory("Card"));
        Assert.Equal((0.5f, 0.75f), (music.Volume, cards.Volume));

        // The first key after the mouse only shows what is selected.
        game.Find<Slider>("music").Select();
        game.Input.Press(Key.LeftArrow);
        game.Input.Press(Key.LeftArrow);
        game.Input.Click(game.Find<Toggle>("cards"));
        // Of the two presses the second moves the slider, from 0.5 to 0.4. The cards are muted and
        // so heard at 0.
        Assert.Equal((0.4f, 0), (music.Volume, cards.Volume));
        // Heard but not stored: the key isn't there at all before a save.
        Assert.False(game.Engine.Preferences.Has("audio.Music.volume"));

        game.Input.Click(game.Find<Button>("cancel"));
        Assert.Equal((0.5f, 0.75f), (music.Volume, cards.Volume));

        open();
        game.Input.Click(game.Find<Toggle>("cards"));
        game.Input.Click(game.Find<Button>("save"));
        // Muting is stored beside the volume and not as a volume of 0, so the 0.75 survives.
        Assert.Equal((0.75f, 1), (game.Engine.Preferences.GetFloat("audio.Card.volume"), game.Engine.Preferences.GetInt("audio.Card.muted")));

        open();
        game.Input.Click(game.Find<Toggle>("cards"));
        // Here that pays off: switching the sound on again restores the old volume at once, even
        // after closing the options.
        Assert.Equal(0.75f, cards.Volume);
    }

    /// <summary>As when a match begins.</summary>
    [Fact]
    public void WhatWasOnlyTriedOut_IsGone_WhenTheScreenGoes()
    {
        game.Input.Click(game.Find<Toggle>("cards"));
        Assert.Equal(0, SoundController.Current!.GetCategory("Card").Volume);
        game.Engine.Scenes.Load("test/Binding", LoadMode.Additive);
        game.RunFrame();
        game.Engine.Scenes.Unload(game.Engine.Scenes.All[^1]);
        game.RunFrames(30);
        Assert.False(isOpen);
        // Nobody pressed "cancel", yet the muting is undone when the options go away with the
        // screen.
        Assert.Equal(0.75f, SoundController.Current!.GetCategory("Card").Volume);
    }

    /// <summary>Options are looked at in every frame.</summary>
    [Fact]
    public void UnchangedOptions_MakeNoGarbage() => Assert.Equal(0, Allocations.Of(() => game.Engine.RunFrame(HeadlessGame.FrameTime)));

    [Fact]
    public void Hotkeys_CanBeSwitchedOff()
    {
        var detector = new SceneObject("Input").AddComponent<KorrinInputDetector>();
        // The component carries the preference over to the detector on its own, without the
        // options taking part; a frame is run after each change so that it can.
        detector.Object.AddComponent<SetHotkeysEnabledFromPrefs>();
        game.RunFrame();
        Assert.True(detector.HotkeysEnabled);

        prefs.DisableHotKeys.Set(true);
        game.RunFrame();

        Assert.False(detector.HotkeysEnabled);
    }

    /// <summary>
    /// Texts for keys are looked up under names that begin with "keycode", as in
    /// "keycode.keyname.space". A name that still contains this has no text, so a key added without
    /// one fails here.
    /// </summary>
    [Fact]
    public void EveryKey_HasANameForPlayers() =>
        Assert.All(Enum.GetValues<Key>(), key => Assert.DoesNotContain("keycode", key.GetLocalizedName().DisplayText));

    /// <summary>
    /// Ten frames let the options finish opening, as tests click their rows right afterwards.
    /// </summary>
    private void open()
    {
        game.Input.Click(game.Find<Button>("open"));
        game.RunFrames(10);
    }

    private sealed class Reports : AnalyticsManager
    {
        public List<string> Lines { get; } = [];

        protected override void send(BaseAnalyticsData message)
        {
            // Wants exactly this type, so any other message sent during a test makes it fail.
            var changes = Assert.IsType<AnalyticsOptionPrefChanges>(message);
            // One line per message, with its changes in the order in which they come, such as
            // "AudioVideoPrefChanges: Quality Level=High".
            Lines.Add($"{changes.PrefChangeType}: {string.Join(", ", changes.PrefChanges.Select(change => $"{change.Key}={change.Value}"))}");
        }
    }
}
