using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.prompts;

/// <summary>Has a field's text answer a prompt, once it is valid.</summary>
public class TextPromptBehaviour : PromptBehaviour<TextPrompt>
{
    [Authored]
    private InputField textInputField = null!;

    /// <summary>Whether what stands in the field would be an answer: at the beginning and with each change.</summary>
    [Authored]
    private KorrinEventBool OnEnteredTextValidityChange { get; } = new();

    public void Event_AttemptResolveWithEnteredText()
    {
        var text = textInputField.FinalText;

        if (Prompt!.IsTextValid(text))
        {
            Prompt.Resolve(text);
        }
        else
        {
            // Without the text, which may be a password.
            Log.Info("Could not resolve with invalid text", this);

            // Enter has ended the edit, but whoever writes isn't done yet.
            textInputField.Edit();
        }
    }

    protected override void initialize()
    {
        if (Prompt!.PlaceholderInput is { } hint && textInputField.Placeholder is Text label && label.Exists())
        {
            label.Value = hint.DisplayText;
        }

        textInputField.OnChanged.RemoveListener(tellValidity);

        if (Prompt.InitialInput is { } text)
        {
            textInputField.Text = text;
        }

        tellValidity(textInputField.Text);
        textInputField.OnChanged.AddListener(tellValidity);
    }

    protected override void OnDestroyed()
    {
        if (textInputField.Exists())
        {
            textInputField.OnChanged.RemoveListener(tellValidity);
        }
    }

    private void tellValidity(string _) => OnEnteredTextValidityChange.Invoke(Prompt!.IsTextValid(textInputField.FinalText));
}
