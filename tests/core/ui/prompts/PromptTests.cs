/*
 * Checks questions put to the player from both sides: the prompt objects, which hold the rule and
 * the answer, and the behaviours, commands and prompters that show them. Most scenes are built
 * from markup in a headless game, which also runs the frames that coroutines need. Text questions
 * come from ask, so they differ only in their rule. The two prompters at the end stand for the
 * user interface: a command hands its question to one of them and completes when that one's
 * coroutine ends. The last tests cover a list of choices and the fading of a group.
 */
using System.Collections;
using vrk.core.ui.prompts;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.prompts;

public sealed class PromptTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public PromptTests() => game.AddService<CommandExecutor>();

    /// <summary>
    /// Prompter and OtherPrompter both handle Match and neither handles Menu, which gives the tests
    /// one scope with two candidates and one without any.
    /// </summary>
    private enum Scope
    {
        Menu,
        Match,
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ClosedQuestion_IsToldFromAnEmptyAnswer()
    {
        // Both have a rule that accepts everything, so the empty answer below is valid and only
        // WasDismissed can tell it from a closed question.
        var (closed, answered) = (ask(static _ => true), ask(static _ => true));
        Assert.False(closed.WasDismissed);

        closed.Dismiss();
        answered.Resolve("");

        Assert.True(closed.Resolved && answered.Resolved);
        Assert.True(closed.WasDismissed);
        Assert.False(answered.WasDismissed);
    }

    /// <summary>
    /// Without a rule a text only has to be something other than empty. The rule in the test wants
    /// ten characters: "Ilka" has 4 and fails, "Ilka of the Isles" has 17 and passes.
    /// </summary>
    [Theory]
    [InlineData("", false, false)]
    [InlineData("Ilka", true, false)]
    [InlineData("Ilka of the Isles", true, true)]
    public void Text_IsValidIfItsQuestionSaysSo(string text, bool withoutRule, bool fromTenLettersOn)
    {
        Assert.Equal(withoutRule, ask(null).IsTextValid(text));
        Assert.Equal(fromTenLettersOn, ask(static text => text.Length >= 10).IsTextValid(text));
    }

    [Fact]
    public void Field_LetsOnlyValidWordsThroughAndKeepsTheOthersSecret()
    {
        var behaviour = game.Build<TextPromptBehaviour>(
            """
            <TextPromptBehaviour id='behaviour' textInputField='@field' onEnteredTextValidityChange='@button.Interactable'/>
            <Object><InputField id='field' placeholder='@hint'/></Object>
            <Object><Text id='hint' value='Write'/></Object>
            <Object><Button id='button' onClick='@behaviour.Event_AttemptResolveWithEnteredText'/></Object>
            """);
        var (field, button) = (game.Find<InputField>(), game.Find<Button>());
        var prompt = ask(static text => text.StartsWith("open", StringComparison.Ordinal));

        // Initialize puts the prompt's own texts into the scene: "Secret" into the placeholder and
        // "opener" into the field. As "opener" starts with "open", the validity event has the
        // button usable from the beginning.
        behaviour.Initialize(prompt);
        Assert.Equal(("Secret", "opener"), (game.Find<Text>().Value, field.Text));
        Assert.True(button.Interactable);

        field.Text = "hunter2";
        // Called directly, since the button is off by now. The behaviour turns the invalid text
        // down quietly and leaves the question open, whereas Resolve on the prompt itself throws.
        behaviour.Event_AttemptResolveWithEnteredText();
        var refusal = Assert.Throws<InvalidOperationException>(() => prompt.Resolve(field.Text));

        Assert.False(button.Interactable);
        Assert.False(prompt.Resolved);
        // What was typed may be a password, so it must appear neither in the log nor in the text
        // of the exception.
        Assert.DoesNotContain("hunter2", string.Join('\n', game.Log) + refusal, StringComparison.Ordinal);

        field.Text = "open up";
        behaviour.Event_AttemptResolveWithEnteredText();
        Assert.Equal("open up", prompt.Result);
    }

    /// <summary>Each button of a template gives the answer that its content file says.</summary>
    [Fact]
    public void Buttons_AnswerWithWhateverKindTheQuestionIsFor()
    {
        var (number, yes, word) = (new ChoicePrompt<int>([1, 2]), new ChoicePrompt<bool>([true]), new ChoicePrompt<string>(["oak"]));
        Assert.Equal((2, true, "oak"), (answer("Int", "2", number), answer("Bool", "true", yes), answer("String", "oak", word)));

        // Asks the same question in two forms, one with a fixed list of choices and one that takes
        // any value of the type, and returns the answer after checking that both got the same. The
        // component name is put together from kind and form: "Int" and "Choice" give
        // IntChoicePromptBehaviour.
        T? answer<T>(string kind, string value, ChoicePrompt<T> choice)
        {
            var free = new ResolvablePrompt<T>();

            foreach (var (form, prompt) in new (string, IPrompt)[] { ("Choice", choice), ("Resolvable", free) })
            {
                var button = game.Build<Button>($"<Button onClick='@answer.Event_Resolve({value})'/><{kind}{form}PromptBehaviour id='answer'/>");
                // The common base type finds whichever behaviour the markup named. It needs its
                // prompt before the click, because the click resolves that prompt with the value
                // written in the markup.
                button.GetComponentOrThrow<PromptBehaviour>().Initialize(prompt);
                button.OnClick.Invoke();
            }

            Assert.Equal(choice.Result, free.Result);
            return choice.Result;
        }
    }

    [Fact]
    public void Question_GoesToThePrompterOfItsScope()
    {
        // The first one shows questions of another kind only.
        game.AddService<OtherPrompter>();
        var prompter = game.AddService<Prompter>();
        var prompt = ask(null);
        // Both services handle Match, but only Prompter can show a TextPrompt. The finder, which
        // goes by scope alone, returns OtherPrompter, so the command must look at the kind of
        // question too.
        var command = new DisplayScopedModalPrompt<Scope, TextPrompt>(Scope.Match, prompt);
        CommandUtil.Execute(command);

        game.RunFrames(3);
        Assert.Same(prompt, prompter.CurrentPrompt);
        Assert.False(command.Completed);
        Assert.IsType<OtherPrompter>(ScopedModalPrompterFinder<Scope>.FindPrompterForScope(Scope.Match));

        prompt.Resolve("yes");
        // The prompter's loop sees the answer only when its coroutine is resumed, so the command
        // needs frames to complete after Resolve.
        game.RunFrames(2);
        Assert.True(command.Completed);
    }

    [Fact]
    public void QuestionThatNobodyShows_StaysWithoutAnswer()
    {
        game.AddService<Prompter>();
        game.ExpectsErrors = true;
        var command = new DisplayScopedModalPrompt<Scope, TextPrompt>(Scope.Menu, ask(null));
        CommandUtil.Execute(command);

        // No frame has run since Execute: with no prompter for Menu the command logs its error and
        // completes at once, so whatever waits for it isn't held up.
        Assert.True(command.Completed);
        Assert.False(command.Prompt.Resolved);
        Assert.Contains(game.Log, static entry => entry.Contains("No such prompter exists with scope Menu", StringComparison.Ordinal));
    }

    /// <summary>As a list shows them. A copy for another list has the same ones.</summary>
    [Fact]
    public void Choices_CarryWhatTheyDo()
    {
        var taken = new List<string>();
        var choices = new PromptChoicesData<DialogChoiceData>([new("Stay", () => taken.Add("stay")), new("Leave", () => taken.Add("leave"))]);
        var copy = (PromptChoicesData<DialogChoiceData>)choices.Clone();
        copy.List[1].OnChosen();
        // Assert.Single returns the one entry, which also proves that the action of "Stay" did not
        // run.
        Assert.Equal(("Leave", "leave"), (copy.List[1].ShownText.DisplayText, Assert.Single(taken)));
    }

    /// <summary>
    /// The first number is the opacity straight after Execute and each later one follows a frame,
    /// so a fade of 0.1 seconds reaches its end in three frames, a third at a time. With zero
    /// seconds the end value is there before any frame has run.
    /// </summary>
    [Theory]
    [InlineData(FadeTypes.OpaqueToTransparent, 0.1f, "1 0.67 0.33 0")]
    [InlineData(FadeTypes.TransparentToOpaque, 0.1f, "0 0.33 0.67 1")]
    [InlineData(FadeTypes.OpaqueToTransparent, 0, "0 0 0 0")]
    public void Group_FadesAllTheWay(FadeTypes type, float seconds, string expected)
    {
        var group = game.Add<Group>();
        game.RunFrame();
        CommandUtil.Execute(new FadeCanvasGroup(group, type, seconds, Timespace.Unscaled));
        var opacities = new List<double>();

        for (var i = 0; i < 4; i++)
        {
            opacities.Add(Math.Round(group.Opacity, 2));
            game.RunFrame();
        }

        Assert.Equal(expected, string.Join(' ', opacities));
    }

    /// <summary>
    /// A null rule leaves the prompt with its default check. The tests rely on two of the texts:
    /// "Secret" becomes the placeholder and "opener" the first content of the field.
    /// </summary>
    private static DismissableTextPrompt ask(Func<string, bool>? rule) => new(
        "Your name?", "Leave", "Take it", new LocalizedString("Secret"), "Name", rule, "opener");

    private class Prompter : Component, IModalPrompter<TextPrompt>, IScopedModalPrompter<Scope>
    {
        /// <summary>
        /// False without a prompt as well as after an answer, because the pattern doesn't match
        /// null.
        /// </summary>
        public bool IsPrompting => CurrentPrompt is { Resolved: false };

        public IPrompt? CurrentPrompt { get; private set; }

        public bool HandlesScope(Scope scope) => scope == Scope.Match;

        public IEnumerator Prompt(TextPrompt prompt)
        {
            CurrentPrompt = prompt;

            // Keeps the coroutine, and with it the command, alive until somebody resolves the
            // prompt.
            while (IsPrompting)
            {
                yield return null;
            }
        }
    }

    /// <summary>
    /// Claims the same scope as Prompter but has no IModalPrompter for text questions, so it must
    /// be passed over for them.
    /// </summary>
    private sealed class OtherPrompter : Component, IScopedModalPrompter<Scope>
    {
        public bool IsPrompting => false;

        public IPrompt? CurrentPrompt => null;

        public bool HandlesScope(Scope scope) => scope == Scope.Match;
    }
}
