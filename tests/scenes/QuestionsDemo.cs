/*
 * Acts as a prompter for its own questions: ask sends a prompt off through DisplayModalPrompt and
 * writes the answer once that is over. Prompt copies a template, gives the question to each
 * PromptBehaviour in the copy and waits until it is resolved. CurrentPrompt is set for that whole
 * time, fade included, so IsPrompting stays true until the copy is destroyed.
 */
using System.Collections;
using vrk.core.binding.instantiation;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Asks the player something, with a template for each kind of question, and says what came of it.</summary>
public sealed class QuestionsDemo : Component, IModalPrompter<IPrompt>
{
    [Authored]
    private Group news = null!;

    [Authored]
    private Group choice = null!;

    [Authored]
    private Group name = null!;

    [Authored]
    private Text answer = null!;

    public bool IsPrompting => CurrentPrompt is not null;

    public IPrompt? CurrentPrompt { get; private set; }

    public void TellNews() => ask(new DismissablePrompt(), static _ => "You have heard it.");

    public void AskForChoice() => ask(new ChoicePrompt<int>([1, 2, 3]), static prompt => $"You take chest {prompt.Result}.");

    /// <summary>
    /// Spaces at the ends don't count: " Al " trims to 2 characters and fails, "Ada" has 3 and
    /// passes.
    /// </summary>
    public void AskForName() => ask(
        new DismissableTextPrompt("", "", "", "Name", "", static text => text.Trim().Length >= 3, ""),
        static prompt => prompt.WasDismissed ? "You leave it without a name." : $"It is called {prompt.Result}.");

    public IEnumerator Prompt(IPrompt prompt)
    {
        CurrentPrompt = prompt;
        // A prompt that is neither text nor a choice of int falls to the news template.
        var template = prompt switch
        {
            TextPrompt => name,
            IChoicePrompt<int> => choice,
            _ => news,
        };
        var shown = InstantiateUtil.Instantiate(template, Transform, zeroTransform: false);

        foreach (var behaviour in shown.Transform.GetMonoInterfacesInChildren<PromptBehaviour>())
        {
            behaviour.Initialize(prompt);
        }

        yield return new Until(() => prompt.Resolved);
        // Pressing has to stop before the fade, as the answer is already given.
        shown.Interactable = false;
        yield return new FadeCanvasGroup(shown, FadeTypes.OpaqueToTransparent, 0.15f, Timespace.Unscaled);
        shown.Object.Destroy();
        CurrentPrompt = null;
    }

    private void ask<T>(T prompt, Func<T, string> tell)
        where T : IPrompt => CommandUtil.Execute(new DisplayModalPrompt<IPrompt>(prompt).Then(() => answer.Value = tell(prompt)));
}
