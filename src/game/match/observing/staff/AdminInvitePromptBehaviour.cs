/*
 * Turns two input fields into the answer of an AdminInvitePrompt. The submit button's Interactable
 * is the only record of whether both names are filled in: Event_Changed sets it and Event_Resolve
 * obeys it.
 */
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.match.observing.staff;

/// <summary>Takes the names that staff have written.</summary>
public sealed class AdminInvitePromptBehaviour : PromptBehaviour<AdminInvitePrompt>
{
    [Authored]
    private InputField player1InputField = null!;

    [Authored]
    private InputField player2InputField = null!;

    [Authored]
    private Selectable submitButton = null!;

    /// <summary>Called whenever one of the fields changes.</summary>
    public void Event_Changed() => submitButton.Interactable = player1InputField.FinalText.Length > 0 && player2InputField.FinalText.Length > 0;

    public void Event_Dismiss() => Prompt!.Dismiss();

    public void Event_Resolve()
    {
        // Keeps an empty name out of the answer, whatever raised the event.
        if (submitButton.Interactable)
        {
            Prompt!.Resolve(Tuple.Create(player1InputField.FinalText, player2InputField.FinalText));
        }
    }

    protected override void initialize()
    {
        base.initialize();
        // No field has changed yet, so the button's first state is worked out here.
        Event_Changed();
    }
}
