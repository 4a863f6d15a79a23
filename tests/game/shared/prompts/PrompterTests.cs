/*
 * Drives the prompts of the game from outside: opens a scene made for them, asks questions through
 * DisplayVantrelPrompt commands, then presses keys, clicks or tilts a stick and reads the texts on
 * the screen and the state of the prompts. The tests settle which question is shown when several
 * are asked, what answers or dismisses one, and what becomes of them when the scene changes.
 * Nearly all go through ask, which returns as soon as the question has had time to appear, not
 * when it is answered. Time passes only as the tests run frames, so their numbers of frames are
 * part of what is checked.
 */
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.ui.prompts;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vantrel.prompts.PromptChoice.ButtonTypes;

namespace vantrel.tests.prompts;

public sealed class PrompterTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public PrompterTests() => game.Open("test/Prompts");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Question_TakesTheKeysAndIsAnsweredByThem()
    {
        var question = ask(new BinaryPrompt("Really?", "Stay", "Leave", "Quit"));
        Assert.Superset(new HashSet<string> { "Quit", "Really?", "Stay", "Leave" }, game.Texts("Prompts").ToHashSet());

        // Return gives the answer true. Once it is given, nothing may remain: no text, no
        // prompting state, and no shield that would go on catching clicks.
        game.Input.Press(Key.Return);
        Assert.True(question.Result);
        Assert.False(PrompterUtil.IsPrompting);
        Assert.Empty(game.Texts("Prompts"));
        Assert.False(game.Find<ModalShield>("Session").ActiveAndEnabled);
    }

    [Fact]
    public void Questions_WaitForEachOther()
    {
        // Questions of one scope queue up, while another scope shows its own at the same time. So
        // "Two" waits behind "One", but "Three" appears at once.
        var (first, second) = (ask(new OkPrompt("One")), ask(new OkPrompt("Two")));
        var above = ask(new OkPrompt("Three"), VantrelModalScope.Application);
        Assert.Equal(["One", "Three"], game.Texts("Prompts").Where(static text => !text.StartsWith("prompt", StringComparison.Ordinal)));

        // Escape reaches the application's question first and leaves the one below it alone. The
        // second press resolves "One", which lets "Two" in, so the session's shield has to stay up
        // until that is resolved as well.
        game.Input.Press(Key.Escape);
        Assert.Equal((true, false), (above.Resolved, first.Resolved));
        game.Input.Press(Key.Escape);
        Assert.Equal((true, false), (first.Resolved, second.Resolved));
        Assert.True(game.Find<ModalShield>("Session").Show);
        game.Input.Click(game.Find<Button>("Session"));
        Assert.True(second.Resolved);
    }

    [Fact]
    public void WhatTheWorkBehindASpinnerAsks_ComesOnTopOfIt()
    {
        var (question, other) = (new BinaryPrompt("Really?", "Stay", "Leave"), new OkPrompt("News"));
        // The spinner and the question share a scope, so a plain queue would leave the question
        // waiting for the spinner and the spinner for the question. The question must therefore
        // get past it, while "News", which has nothing to do with the work, still waits.
        var work = new DisplayVantrelPrompt(VantrelModalScope.Session, question).WithSpinner(VantrelModalScope.Session);
        CommandUtil.Execute(work);
        ask(other);
        Assert.Equal((true, false), (game.Texts("Prompts").Contains("Really?"), game.Texts("Prompts").Contains("News")));

        // The answer ends the question, with it the work and its spinner, and only then is there
        // room for "News".
        game.Input.Press(Key.Return);
        game.RunFrames(10);
        Assert.Equal((true, true), (question.Resolved, work.Completed));
        Assert.Contains("News", game.Texts("Prompts"));
    }

    [Fact]
    public void LongText_IsScrolledWithTheRightStick()
    {
        Prefs.Instance.EnableGamepadSupport.Set(true);
        game.Input.Click(game.Find<Button>("Read"));
        game.RunFrames(10);
        var text = game.All<ScrollArea>("Prompts").Single(static area => area.ActiveAndEnabled);
        // Position 1 is the top of the text and 0 its end.
        Assert.Equal(1, text.VerticalPosition, 0.001f);

        // The stick stays tilted until it is told otherwise, so the 60 frames further down go on
        // with the same movement. After 10 frames the text must be on its way, neither unmoved nor
        // already at its end.
        game.Input.Tilt(GamepadAxis.RightY, -1);
        game.RunFrames(10);
        Assert.InRange(text.VerticalPosition, 0.1f, 0.9f);
        game.RunFrames(60);
        Assert.Equal(0, text.VerticalPosition, 0.001f);
        game.Input.Tilt(GamepadAxis.RightY, 1);
        game.RunFrames(60);
        Assert.Equal(1, text.VerticalPosition, 0.001f);
    }

    /// <summary>Except when it would be an answer, or was the second half of a double click on what opened the question.</summary>
    [Fact]
    public void PressBesideAQuestion_DoesWhatEscapeDoes()
    {
        var beside = new Vector2(20, 20);
        var (news, question) = (new OkPrompt("One"), new BinaryPrompt("Two", "No", "Yes"));
        // Executed directly, since ask would run 10 frames or more and the first click has to come
        // early. After 8 frames a click beside the question is ignored; after 20 more it closes
        // it.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, news));
        game.RunFrames(8);
        game.Input.Click(beside);
        Assert.False(news.Resolved);
        game.RunFrames(20);
        game.Input.Click(beside);
        Assert.True(news.Resolved);

        // With a choice between No and Yes a click beside it decides nothing, however long the
        // question has been there. Escape still does, and answers false.
        ask(question);
        game.RunFrames(20);
        game.Input.Click(beside);
        Assert.False(question.Resolved);
        game.Input.Press(Key.Escape);
        Assert.Equal((true, false), (question.Resolved, (bool)question.Result));
    }

    /// <summary>Players leave one question after the other, and press without looking again.</summary>
    [Fact]
    public void WhereOneQuestionIsLeft_NoOtherTakesAnythingAway()
    {
        // Gathers where the buttons lie: in ways the one that leaves each question without harm,
        // in others the rest. The four questions have 0, 1, 1 and 2 other buttons, which makes the
        // four in others.
        var (ways, others) = (new List<Rect>(), new List<Rect>());
        look(new OkPrompt("One", buttonLabel: "OK"), "OK");
        look(new BinaryPrompt("Two", "No", "Replace all of it now", dismissChoice: false), "No");
        look(BinaryPrompt.BeforeLoss("Three", "Keep it", "Delete"), "Keep it");
        look(new GenericChoicePrompt<PromptChoice>("Four", [new("Save", Green), new("Lose it", Red), new("Cancel", Red) { IsBack = true }]), "Cancel");

        Assert.Equal((4, 4), (ways.Count, others.Count));
        // Only the horizontal extent is compared, so a button straight above or below a way out
        // counts as a hit too. The check takes in buttons of different questions, as the next one
        // may appear under a resting pointer.
        Assert.DoesNotContain(others, other => ways.Exists(way => way.XMin < other.XMax && other.XMin < way.XMax));

        void look(IPrompt question, string wayOut)
        {
            ask(question);

            foreach (var button in game.All<Button>("Prompts").Where(static button => button.IsPresent && button.TimeToRead > 0))
            {
                (button.Object.GetComponentInChildren<Text>()!.Value == wayOut ? ways : others).Add(ScreenPoints.AreaOf(button.Transform));
            }

            // The question has to be gone before the next is asked, or that one would queue up and
            // its buttons would be missing.
            game.Input.Press(Key.Escape);
            game.RunFrames(20);
        }
    }

    [Fact]
    public void SceneThatGoes_ClosesItsQuestions_AlsoThoseThatStillWait()
    {
        var (closed, dropped) = (new BinaryPrompt("One", "No", "Yes", dismissChoice: false), new BinaryPrompt("Two", "No", "Yes"));
        ask(closed);
        ask(dropped, VantrelModalScope.Scene);
        ask(new OkPrompt("Three"), VantrelModalScope.Scene);
        // The prompts and the services have to outlive the scene they came with, or the change of
        // scene would take them along and nothing would be left to check.
        game.Engine.Scenes.Keep(game.Find<Transform>("Prompts").Object);
        game.Engine.Scenes.Keep(game.Find<Transform>("Services").Object);
        game.Write("scenes/Next", "<Scene/>");
        game.Open("Next");
        game.RunFrames(10);

        // The session's question, built with dismissChoice, ends resolved, while the scene's own
        // goes without an answer. As nothing is prompting any more, "Three" has gone too.
        Assert.Equal((true, false), (closed.Resolved, dropped.Resolved));
        Assert.False(PrompterUtil.IsPrompting);
    }

    [Fact]
    public void WhatWouldDisturbAMatch_WaitsUntilItIsOver()
    {
        game.Engine.Scenes.Keep(game.Find<Transform>("Prompts").Object);
        game.Engine.Scenes.Keep(game.Find<Transform>("Services").Object);
        game.Write("scenes/Playmat", "<Scene/>");
        game.Write("scenes/Landing", "<Scene/>");
        game.Open("Playmat");
        ask(new OkPrompt("A friend is here"), VantrelModalScope.Notifications);
        ask(new OkPrompt("The server rests soon"), VantrelModalScope.Application);
        // During the match only the notification is held back; what concerns the whole application
        // is shown at once. The held one isn't lost, but appears after the change to Landing.
        Assert.Equal((false, true), (game.Texts("Prompts").Contains("A friend is here"), game.Texts("Prompts").Contains("The server rests soon")));

        game.Open("Landing");
        game.RunFrames(10);
        Assert.Contains("A friend is here", game.Texts("Prompts"));
    }

    [Fact]
    public void QuestionWithoutTemplate_HoldsNobodyBack()
    {
        // The missing template is logged as an error, which the game has to be told to expect. The
        // next question uses the same scope, so it would never appear if the failed one kept its
        // place in the queue.
        game.ExpectsErrors = true;
        ask(new ResolvablePrompt<int>());
        Assert.Contains(game.Log, static entry => entry.Contains("Prefab lookup failed for prompt", StringComparison.Ordinal));
        ask(new OkPrompt("Next"));
        Assert.Contains("Next", game.Texts("Prompts"));
    }

    /// <summary>
    /// Shows the prompt and gives it time to appear, then returns the same object, so that a test
    /// can read Resolved and Result from it later. The caller must not expect an answer yet.
    /// </summary>
    private T ask<T>(T prompt, VantrelModalScope scope = VantrelModalScope.Session)
        where T : IPrompt
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(scope, prompt));
        game.Settle();
        game.RunFrames(10);
        return prompt;
    }
}
