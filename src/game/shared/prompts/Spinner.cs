using System.Collections;
using System.Runtime.CompilerServices;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>
/// Has the player wait for some work. Other spinners come on top of it, and so does what the work itself asks: the two would wait for each other.
/// All else waits too.
/// </summary>
public class Spinner(LocalizedString? message = null, LocalizedString? title = null) : IPromptWithData, IYieldablePrompt
{
    /// <summary>The one whose work is taking a step.</summary>
    private static readonly PerGame<StrongBox<Spinner?>> current = new(static () => new());

    private readonly List<IPrompt> ownQuestions = [];

    public DataComposition PromptData { get; } = PromptTexts.Compose(message, title);

    public bool Resolved { get; private set; }

    /// <summary>Whether the player can see it.</summary>
    public bool HasDisplayed { get; set; }

    public LocalizedString? ShownMessage { get; } = message;

    public LocalizedString? ShownTitle { get; } = title;

    public void Stop() => Resolved = true;

    public virtual bool YieldsTo(IPrompt otherPrompt) => otherPrompt is Spinner || ownQuestions.Contains(otherPrompt);

    /// <summary>To be told of each prompt in the step that asks for it.</summary>
    internal static void NoteQuestion(IPrompt prompt) => current.Value.Value?.ownQuestions.Add(prompt);

    /// <summary>Takes the next step of the work, with all that it runs.</summary>
    internal bool Step(IEnumerator work)
    {
        var (box, outer) = (current.Value, current.Value.Value);
        box.Value = this;

        try
        {
            return work.MoveNext();
        }
        finally
        {
            box.Value = outer;
        }
    }
}
