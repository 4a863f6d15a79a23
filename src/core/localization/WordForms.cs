namespace vrk.core.localization;

/// <summary>The words behind a number, which texts give in all their forms, as in "[wins:win|wins]".</summary>
public static class WordForms
{
    /// <param name="number">The number.</param>
    /// <param name="forms">For 1 and all others, or as in Russian: for those that end in 1, in 2 to 4, and all others.</param>
    public static string Choose(int number, string forms) => (forms.Split('|'), number % 100 is > 10 and < 15 ? 0 : number % 10) switch
    {
        ([var one, var others], _) => number == 1 ? one : others,
        ([var one, _, _], 1) => one,
        ([_, var few, _], > 1 and < 5) => few,
        (var all, _) => all[^1],
    };
}
