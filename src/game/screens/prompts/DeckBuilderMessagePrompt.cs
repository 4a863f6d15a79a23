/*
 * Pairs a title and a body with whichever of a closed set of answers the caller passes in. As the
 * constructor of the choices is private, the static instances are the only ones there are, and an
 * answer can be told by comparing it with them.
 */
namespace vantrel.prompts;

/// <summary>What the deck editor has to say or to ask, with those of its choices that fit.</summary>
public sealed class DeckBuilderMessagePrompt(
    LocalizedString title, LocalizedString body, params IReadOnlyList<DeckBuilderMessagePrompt.DeckBuilderMessageChoice> choices)
    : GenericChoicePrompt<DeckBuilderMessagePrompt.DeckBuilderMessageChoice>(body, choices, title)
{
    public sealed class DeckBuilderMessageChoice : PromptChoice
    {
        public static readonly DeckBuilderMessageChoice ChoiceBack = new("globalnav.backbutton.label", ButtonTypes.Blue) { IsBack = true };
        public static readonly DeckBuilderMessageChoice ChoiceCancel = new("deckbuilder.dialog.cancelbutton", ButtonTypes.Red) { IsBack = true };
        /// <summary>
        /// Like Back and Cancel it has IsBack, so PromptButtonsSpawner places it first and makes it
        /// the refusal; the green OK and Yes come last.
        /// </summary>
        public static readonly DeckBuilderMessageChoice ChoiceNo = new("deckbuilder.dialog.nobutton", ButtonTypes.Red) { IsBack = true };
        public static readonly DeckBuilderMessageChoice ChoiceOK = new("deckbuilder.dialog.confirm", ButtonTypes.Green);
        public static readonly DeckBuilderMessageChoice ChoiceYes = new("deckbuilder.dialog.yesbutton", ButtonTypes.Green);

        private DeckBuilderMessageChoice(LocalizedString description, ButtonTypes buttonType)
            : base(description, buttonType)
        {
        }
    }
}
