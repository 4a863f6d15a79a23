/*
 * Puts three fixed answers under a fixed header and body, so whoever shows it has only to act on
 * the choice.
 */
namespace vantrel.prompts;

/// <summary>Asks a player who leaves the deck editor what becomes of their changes. They have to choose.</summary>
public sealed class UnsavedDeckChangesPrompt() : GenericChoicePrompt<UnsavedDeckChangesPrompt.SaveDeckButtonChoice>(
    "deckbuilder.decksave.unsavedchanges.body",
    [SaveDeckButtonChoice.SaveAndExit, SaveDeckButtonChoice.ExitWithoutSaving, SaveDeckButtonChoice.CancelSave],
    "deckbuilder.decksave.unsavedchanges.header")
{
    public sealed class SaveDeckButtonChoice : PromptChoice
    {
        public static readonly SaveDeckButtonChoice SaveAndExit = new("deckbuilder.dialog.yesbutton", ButtonTypes.Green);
        public static readonly SaveDeckButtonChoice ExitWithoutSaving = new("deckbuilder.dialog.nobutton", ButtonTypes.Red);
        /// <summary>
        /// The only choice with IsBack. PromptButtonsSpawner therefore orders the buttons
        /// differently from the list above: CancelSave (place 0), ExitWithoutSaving (1, red without
        /// IsBack), SaveAndExit (2, green).
        /// </summary>
        public static readonly SaveDeckButtonChoice CancelSave = new("deckbuilder.dialog.cancelbutton", ButtonTypes.Red) { IsBack = true };

        private SaveDeckButtonChoice(LocalizedString description, ButtonTypes buttonType)
            : base(description, buttonType)
        {
        }
    }
}
