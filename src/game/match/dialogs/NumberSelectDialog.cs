/*
 * Offers each whole number from Min to Max as an option, and turns the chosen option's position
 * back into its number.
 */
using System.Globalization;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>Asks how many.</summary>
internal sealed class NumberSelectDialog(IIntegerSelection choice) : SelectionDialog(choice)
{
    public override IReadOnlyList<ChoiceOption.Option> FindOptions() =>
        [.. Enumerable.Range(choice.Min, choice.Max - choice.Min + 1)
            .Select(static number => new ChoiceOption.Option(Card: null, number.ToString(CultureInfo.CurrentCulture)))];

    /// <summary>
    /// Index 0 stands for Min: with Min 2, index 3 selects 5.
    /// </summary>
    public override void Choose(int index)
    {
        ((ISingleIntegerChoice)choice).Select(choice.Min + index);
        choice.Root.Advance();
    }
}
