/*
 * Polls the selection each frame and keeps one display command matched to the detailed custom
 * choice being answered, dismissing the old command whenever that choice changes.
 */
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.display;

/// <summary>Has the option be seen that the player has chosen, while they choose what it is aimed at.</summary>
public sealed class DetailedCustomChoiceResponder : Component
{
    private Selection selection = null!;
    private IDetailedCustomChoice? shown;
    private CustomChoiceResponseDisplayCommand? display;

    protected override void OnStarted() => selection = Selection.Get();

    protected override void OnFrame()
    {
        // While the current choice is still the offer itself, this is null, as it is for an offer
        // of another type; both cases take down the display.
        var choice = selection.CurrentChoice != selection.CurrentOffer ? selection.CurrentOffer as IDetailedCustomChoice : null;

        if (choice == shown)
        {
            return;
        }

        // Remembered even when null, so a command is started once per change and not again every
        // frame.
        shown = choice;
        display?.Dismiss();
        display = choice is null ? null : displayOf(choice);

        if (display is not null)
        {
            StartTask(display);
        }
    }

    private static CustomChoiceResponseDisplayCommand displayOf(IDetailedCustomChoice choice) => choice.ChoiceKind switch
    {
        "OverflowUnitSacrifice" => new OverflowSacrificeChoiceDisplayCommand(choice),
        "TopBottomChoice" => new TopBottomChoiceDisplayCommand(choice),
        _ => new OptionDisplayCommand(choice),
    };
}
