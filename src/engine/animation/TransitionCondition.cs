/*
 * Turns the text of a condition into a test of one parameter, and tells whether a value passes it.
 * Read strips a leading "not ", then a comparison with its number, and looks up the rest as the
 * parameter's name. Without a comparison, any value but 0 passes.
 */
using System.Globalization;
using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>What a transition asks of a parameter, see <see cref="AnimatorController.Transition.When"/>.</summary>
internal readonly record struct TransitionCondition(int Parameter, TransitionCondition.Test Comparison, double Value, bool Negated, bool IsTrigger)
{
    private const string not = "not ";

    private static readonly (string Word, Test Comparison)[] words =
        [(" is ", Test.Is), (" above ", Test.Above), (" below ", Test.Below)];

    public enum Test : byte
    {
        On,
        Is,
        Above,
        Below,
    }

    /// <returns>Null, or what is wrong with the text.</returns>
    public static string? Read(string text, ControllerPlan plan, out TransitionCondition condition)
    {
        var negated = text.StartsWith(not, StringComparison.Ordinal);
        var name = negated ? text[not.Length..] : text;
        var (comparison, value) = (Test.On, 0d);

        foreach (var (word, wordComparison) in words)
        {
            var at = name.LastIndexOf(word, StringComparison.Ordinal);

            // Needs a name before the word and a number after it; otherwise the word stays part of
            // the name.
            if (at > 0 && double.TryParse(name.AsSpan(at + word.Length), NumberStyles.Float, CultureInfo.InvariantCulture, out value))
            {
                (name, comparison) = (name[..at], wordComparison);
                break;
            }
        }

        var index = plan.IndexOf(Animator.HashOf(name));
        // The index is below 0 for an unknown name, so it is checked before the lookup.
        condition = new TransitionCondition(index, comparison, value, negated, index >= 0 && plan.Parameters[index].Type == AnimatorParameterType.Trigger);
        return index >= 0 ? null : $"There is no parameter \"{name}\"." + Nearest.Hint(name, plan.Parameters.Select(parameter => parameter.Name));
    }

    /// <summary>
    /// The inequality flips the result if Negated: "not speed above 2" holds at 2 and fails at 3.
    /// </summary>
    public bool Holds(double current) =>
        Negated != Comparison switch
        {
            Test.Is => current == Value,
            Test.Above => current > Value,
            Test.Below => current < Value,
            _ => current != 0,
        };
}
