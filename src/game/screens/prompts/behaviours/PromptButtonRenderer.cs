using vrk.engine.drawing;

namespace vantrel.prompts.behaviours;

/// <summary>Stands on a button and makes it one of those of the prompt.</summary>
public sealed class PromptButtonRenderer : Subscriber<PromptButtonsData>
{
    [Authored]
    private Text buttonLabel = null!;

    /// <summary>Whether it goes where the prompt has fewer buttons.</summary>
    [Authored]
    private bool deactivateWhenIndexOutOfRange;

    /// <summary>The place among the prompt's buttons.</summary>
    [Authored]
    public int ButtonIndex { get; set; }

    private PromptButtonData? button => Model?.Buttons.ElementAtOrDefault(ButtonIndex);

    public void Event_AttemptPromptResolution() => button?.ResolveAction?.Invoke();

    protected override void modelChanged()
    {
        if (button is { } shown)
        {
            buttonLabel.Value = shown.ButtonText;
        }
        else if (deactivateWhenIndexOutOfRange)
        {
            this.SetActive(false);
        }
        else
        {
            Log.Error($"{Object.Name}.{nameof(PromptButtonRenderer)}: Button index {ButtonIndex} is out of range in PromptButtonsData.", this);
        }
    }
}
