namespace vrk.core.ui.prompts;

/// <summary>Asks the player to write something.</summary>
/// <param name="message">What is asked.</param>
/// <param name="submitLabel">What the button says that gives the answer.</param>
/// <param name="placeholderInput">What stands in the field while it is empty.</param>
/// <param name="title">Stands above the question.</param>
/// <param name="textValidateFunc">Which answers count; without it all in which there is something to read.</param>
/// <param name="initialInput">What the player finds written already.</param>
public class TextPrompt(
    LocalizedString? message,
    LocalizedString? submitLabel,
    LocalizedString? placeholderInput,
    LocalizedString? title,
    Func<string, bool>? textValidateFunc,
    string? initialInput) : IResolvablePrompt<string>
{
    public virtual bool Resolved { get; private protected set; }

    public virtual string? Result { get; private set; }

    public LocalizedString? Message { get; } = message;

    public LocalizedString? SubmitLabel { get; } = submitLabel;

    public LocalizedString? PlaceholderInput { get; } = placeholderInput;

    public string? InitialInput { get; } = initialInput;

    public LocalizedString? Title { get; } = title;

    public Func<string, bool>? TextValidateFunc { get; } = textValidateFunc;

    public bool IsTextValid(string text) => TextValidateFunc?.Invoke(text) ?? !string.IsNullOrWhiteSpace(text);

    /// <summary>Takes a valid answer, and raises an exception for any other.</summary>
    public virtual void Resolve(string result)
    {
        if (!IsTextValid(result))
        {
            // What the player wrote may be a password: it must not get into a log.
            throw new InvalidOperationException($"The text failed validation! Cannot resolve {this}");
        }

        Result = result;
        Resolved = true;
    }
}
