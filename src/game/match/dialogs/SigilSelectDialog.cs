using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>Asks for a colour, each shown as its stone.</summary>
internal sealed class SigilSelectDialog(ICustomChoice choice) : CustomChoiceStaticSelectDialog(choice)
{
    protected override ChoiceOption.Option describe(LocalizableTextVariables option) =>
        new(Card: null, L.LT("board.color." + option.ID.ToLowerInvariant()), option.ID + "-stone");
}
