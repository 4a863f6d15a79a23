/*
 * Raises the game's questions and notices from the buttons of the scene "test/Prompts" and answers
 * them as a player would, or leaves them alone. What came of a question is written into the text
 * "Answer", which the tests read through the property answer, while Texts("Prompts") and
 * Texts("Notices") narrow the look to one part of the screen. A question takes some frames to come
 * and to go, so wait stands between raising, answering and checking. The last test goes through
 * the prompt types themselves and needs no player.
 */
using vantrel.notices;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.core.ui.prompts;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>The questions of the game, as players meet them.</summary>
public sealed class QuestionTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public QuestionTests() => game.Open("test/Prompts");

    private string answer => game.Find<Text>("Answer").Value;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Player_AnswersEachKind(string device)
    {
        var player = new Player(game, device);
        // Some choices, such as "prompt.generic.okay", are named by their key, because that is the
        // text their buttons show here. The names must match what is shown to the letter, as
        // button compares whole texts.
        Assert.Equal("They know.", reply("Tell", "prompt.generic.okay"));
        Assert.Equal("Left unsaved.", reply("Ask", "Leave unsaved"));
        Assert.Equal("Saved.", reply("Ask", "Save and leave"));
        Assert.Equal("Walk.", reply("AskOrNot", "Walk"));
        Assert.Equal("It has no name.", reply("AskForName", "Leave"));
        Assert.Equal("They are gone.", reply("Leave", "prompt.generic.yes"));
        Assert.Equal("They stay.", reply("Leave", "prompt.generic.no"));

        open("AskForName");
        player.Use(game.Find<InputField>("Session"));
        game.Input.Type("Heron");
        player.Use(button("Write it on"));
        wait();
        Assert.Equal("It is called Heron.", answer);

        // Raises the question anew each time, so the two answers to "Ask" or "Leave" don't depend
        // on each other.
        string reply(string question, string choice)
        {
            open(question);
            player.Use(button(choice));
            wait();
            return answer;
        }

        void open(string question)
        {
            player.Use(game.Find<Button>(question));
            wait();
        }
    }

    /// <summary>Nobody finds it anywhere else.</summary>
    [Theory]
    [InlineData("It is yours.", false)]
    [InlineData("The price has changed. Look at the new one first.", true)]
    [InlineData("价格已经变了。请先看看新的价格。", true)]
    public void WhatANoticeSays_StaysUntilItIsRead(string words, bool isStillThere)
    {
        Toaster.Refuse(words);
        // As many frames as make up three seconds; at 1/30 of a second a frame that would be about
        // 90. The Chinese words have 16 characters, hardly more than the 12 of "It is yours.", and
        // yet must still be there.
        game.RunFrames((int)(3 / HeadlessGame.FrameTime));
        Assert.Equal(isStillThere, game.Texts().Contains(words));
    }

    /// <summary>Enter and Escape are enough for whoever is in a hurry; what can't be answered so stays.</summary>
    [Theory]
    [InlineData("Tell", Key.Escape, "They know.")]
    [InlineData("Ask", Key.Return, "Saved.")]
    [InlineData("Ask", Key.Escape, "Left unsaved.")]
    [InlineData("Rate", Key.Escape, "RateLater.")]
    [InlineData("AskOrNot", Key.Escape, "They stay.")]
    [InlineData("AskForName", Key.Escape, "It has no name.")]
    [InlineData("AskForWord", Key.Escape, "")]
    [InlineData("Unsaved", Key.Return, "deckbuilder.dialog.yesbutton")]
    [InlineData("Unsaved", Key.Escape, "deckbuilder.dialog.cancelbutton")]
    [InlineData("DeckMessage", Key.Return, "deckbuilder.dialog.confirm")]
    [InlineData("DeckMessage", Key.Escape, "globalnav.backbutton.label")]
    [InlineData("Settings", Key.Escape, "It was better before.")]
    public void Key_Answers(string question, Key key, string expected)
    {
        // Emptied first, so that an answer left from before can't pass for a new one, and an empty
        // answer afterwards means that nobody has answered.
        game.Find<Text>("Answer").Value = "";
        game.Input.Click(game.Find<Button>(question));
        wait();
        game.Input.Press(key);
        wait();
        Assert.Equal(expected, answer);
        // An empty expectation stands for a question that the key can't answer, so it must still
        // be open. For "AskForWord" and Escape the answer stays "" and IsPrompting stays true; in
        // the other rows the question must be gone.
        Assert.Equal(expected.Length == 0, PrompterUtil.IsPrompting);
    }

    /// <summary>Until a feature gives its offers a template of their own they say what they are, and close.</summary>
    [Theory]
    [InlineData("TieredProduct")]
    [InlineData("ConfirmCampaignPurchase")]
    [InlineData("CampaignRewardPreview")]
    [InlineData("DeckRewardPreview")]
    [InlineData("MessageOfTheDay")]
    [InlineData("HelpTip")]
    public void Offer_IsShownUntilItIsClosed(string offer)
    {
        game.Input.Click(game.Find<Button>(offer));
        wait();
        // Each offer shows the same product, so its name proves that the offer says what it is,
        // and the answer below tells which kind was closed.
        Assert.Contains("Maren’s chest", game.Texts("Prompts"));
        game.Input.Press(Key.Escape);
        wait();
        Assert.Equal($"{offer} was closed.", answer);
    }

    /// <summary>Whoever can't see the screen any more gets it back by waiting.</summary>
    [Fact]
    public void ScreenSettings_GoBack_UnlessThePlayerKeepsThem()
    {
        game.Input.Click(game.Find<Button>("Settings"));
        wait();
        game.Input.Click(button("screen.settings.changed.accept"));
        wait();
        Assert.Equal("It stays.", answer);

        game.Input.Click(game.Find<Button>("Settings"));
        // Nobody presses anything. After 270 frames the question must still be open, and 60 frames
        // later it must have gone back by itself, so the time allowed lies between the two.
        game.RunFrames(30 * 9);
        Assert.True(PrompterUtil.IsPrompting);
        game.RunFrames(30 * 2);
        Assert.Equal("It was better before.", answer);
    }

    [Fact]
    public void Question_WaitsForTheSpinner()
    {
        game.Input.Click(game.Find<Button>("Wait"));
        wait();
        Assert.Contains("The ferry is on its way", game.Texts("Prompts"));
        game.Input.Press(Key.Escape);
        // Finding this button also shows that Escape has not closed the spinner, since button
        // throws when there is none. The new question must stay hidden as long as the spinner is
        // there.
        game.Input.Click(button("Ask for a yes"));
        Assert.DoesNotContain("Save your deck?", game.Texts("Prompts"));

        game.RunFrames(90);
        Assert.Contains("The ferry is there.", game.Texts("Prompts"));
    }

    [Fact]
    public void Notices_GoByThemselvesAndLeaveThePlayerAlone()
    {
        game.Input.Click(game.Find<Button>("Notify"));
        game.RunFrames(20);
        // Three texts but two notices: the first has a second line. The count of different heights
        // below makes sure that the two don't lie on top of each other.
        Assert.Equal(["Deck list copied", "Paste it into any message", "Ysolde is here"], game.Texts("Notices"));
        Assert.Equal(
            2,
            game.All<Group>("Notices").Where(static notice => notice.ActiveAndEnabled).Select(static notice => notice.Transform.Position.Y).Distinct().Count());

        // The notices go one by one: 85 frames after the click only the second is left, and after
        // 115 none.
        game.RunFrames(65);
        Assert.Equal(["Ysolde is here"], game.Texts("Notices"));
        game.RunFrames(30);
        Assert.Empty(game.Texts("Notices"));
    }

    [Fact]
    public void Quest_ShowsWhatWasGained_AndGoesByItself()
    {
        game.Input.Click(game.Find<Button>("Praise"));
        // Straight after the click the quest has its title but not yet its count. That follows
        // within 60 frames, together with the second quest, and 120 frames later all is gone.
        Assert.Contains("Play 60 Fire cards", game.Texts("Notices"));
        Assert.DoesNotContain("44 / 60", game.Texts("Notices"));
        game.RunFrames(60);
        Assert.Equal(
            ["Play 60 Fire cards", "44 / 60", "Friend of the river", "Win matches with Maren", "3 / 3"], game.Texts("Notices"));
        game.RunFrames(120);
        Assert.Empty(game.Texts("Notices"));
    }

    [Fact]
    public void FirstTouchOfAGamepad_RaisesAQuestion_ThatItCanAnswer()
    {
        game.Input.PlugGamepad();
        // This press only raises the question. It presses nothing in the scene, so the answer is
        // still the one from the start, and support stays off until the same button is pressed
        // again.
        game.Input.Press(GamepadButton.South);
        wait();
        Assert.Contains("prompt.enablegamepad.message", game.Texts("Prompts"));
        Assert.Equal("Nobody has asked anything.", answer);
        Assert.False(Prefs.Instance.EnableGamepadSupport);

        game.Input.Press(GamepadButton.South);
        wait();
        Assert.True(Prefs.Instance.EnableGamepadSupport);
        Assert.False(PrompterUtil.IsPrompting);
    }

    /// <summary>They don't go on reading what its buttons would do.</summary>
    [Fact]
    public void WhoeverDeclinesTheirGamepad_GoesOnByTheMouse()
    {
        game.Input.PlugGamepad();

        // The first press raises the question, the second moves to the other choice and the third
        // takes it. A refusal counts as a decision too.
        foreach (var button in (GamepadButton[])[GamepadButton.South, GamepadButton.Left, GamepadButton.South])
        {
            game.Input.Press(button);
            wait();
        }

        Assert.True(Prefs.Instance.HasDecidedGamepadSupport);
        Assert.False(EventSystem.Current.UsesKeys());
    }

    /// <summary>The first press raises the question, and whoever goes back once more means the screen.</summary>
    [Fact]
    public void Back_DoesNotSwitchANewGamepadOff()
    {
        game.Input.PlugGamepad();

        // The wait after each press gives the question time to come, so the later presses are not
        // passed over merely for being early. Even so, no decision may be stored.
        for (var i = 0; i < 3; i++)
        {
            game.Input.Press(GamepadButton.East);
            wait();
        }

        Assert.False(Prefs.Instance.HasDecidedGamepadSupport);
    }

    [Fact]
    public void Back_AnswersNothingThatHasOnlyJustCome()
    {
        game.Input.Click(game.Find<Button>("Leave"));
        // There is no wait before this press, which is the whole point: Escape comes when the
        // question is hardly there, and must not answer it.
        game.Input.Press(Key.Escape);
        wait();
        Assert.True(PrompterUtil.IsPrompting);
    }

    /// <summary>All that the game can ask has something to be asked with.</summary>
    [Fact]
    public void EveryPrompt_HasATemplate()
    {
        // A window has the template that its opener names.
        var kinds = AppDomain.CurrentDomain.GetAssemblies()
            .Where(static program => program.GetName().Name is "vantrel.shared" or "vantrel.match" or "vantrel.screens")
            .SelectMany(static program => program.GetTypes())
            .Where(static type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(IPrompt))
                && type != typeof(PrefabDialogPrompt) && type != typeof(DismissablePrefabPrompt))
            .ToList();
        // Kinds that are abstract or generic are left out above because no object can be made of
        // them as they stand.
        var loader = game.Find<prefabs.PrefabLoader>("Session");

        foreach (var kind in kinds)
        {
            // Makes the object without running a constructor, so no kind needs arguments here. Its
            // fields are all null or zero, and Describe has to manage with that.
            var prompt = (IPrompt)System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(kind);
            Assert.True(loader.GetPrefab(GenericPrompter.Describe(prompt)).Exists(), $"There is no template for {kind.Name} in prompts/Templates.");
        }

        // Guards the loop itself: only loaded assemblies are searched, and if none matched by name
        // the list would be empty and the test would pass without having looked at anything.
        Assert.Contains(typeof(BinaryPrompt), kinds);
    }

    /// <summary>
    /// Buttons that are switched off or have no text are passed over. Single throws when no button
    /// has the label and also when two do, so a label must be unique among what is active.
    /// </summary>
    private Button button(string label) =>
        game.All<Button>()
            .Single(button => button.ActiveAndEnabled && button.Object.GetComponentInChildren<Text>() is var text && text.Exists() && text.Value == label);

    /// <summary>Until a question is there, or gone.</summary>
    private void wait() => game.RunFrames(15);
}
