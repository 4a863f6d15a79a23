using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.scenes;

/// <summary>Answers whatever a match asks, by chance.</summary>
public sealed class ChanceAnswers(Random random)
{
    /// <summary>Answers the present question to its end.</summary>
    public void Answer(Selection selection)
    {
        while (selection.CurrentOffer is { } root)
        {
            if (root.Current is ISideboardChoice between)
            {
                // It ends once everybody is ready.
                between.Ready();
                return;
            }

            switch (root.Current)
            {
                case IMulliganChoice choice: choice.MakeMulliganChoice(random.Next(2) == 0); break;
                case IIntegerSelection choice: ((ISingleIntegerChoice)choice).Select(random.Next(choice.Min, choice.Max + 1)); break;
                case IDetailedCustomChoice choice: ((ISingleIntegerChoice)choice).Select(anyOf(findOpen(choice))); break;
                case ICustomChoice choice: ((ISingleIntegerChoice)choice).Select(random.Next(choice.Choices.Count)); break;
                case IActionSelection choice: choice.Select(anyOf(choice.AvailableAbilities).ActionID!); break;
                case MultipleSelectionWithTargetsNode choice when !isDone(choice): choose(choice); break;
                case IEntityListSelection choice when !isDone(choice): choice.Select(anyOf(choice.AvailableSelections)); break;
            }

            if (root.Current.MayAdvance)
            {
                root.Advance();
            }
        }
    }

    /// <summary>Options that only show what may be possible later can't be chosen.</summary>
    private static int[] findOpen(IDetailedCustomChoice choice) =>
        [.. Enumerable.Range(0, choice.Choices.Count).Where(option => choice.ChoicePreferences.ElementAtOrDefault(option) != TargetPreference.Unselectable)];

    /// <summary>Whether nothing more can be chosen, or it is left at that.</summary>
    private bool isDone(IEntityListSelection choice) =>
        choice.AvailableSelections.Count == 0 ? choice.MayAdvance : choice.MayAdvance && random.Next(choice.AvailableSelections.Count + 1) == 0;

    /// <summary>Whoever has chosen badly, so that somebody else must be fought, has to choose again.</summary>
    private void choose(MultipleSelectionWithTargetsNode choice)
    {
        if (choice.AvailableSelections.Count == 0)
        {
            choice.Unselect(anyOf(choice.PreviousSelections));
        }

        choice.Select(anyOf(choice.AvailableSelections));
    }

    private T anyOf<T>(IReadOnlyList<T> all) => all[random.Next(all.Count)];
}
