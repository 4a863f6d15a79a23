using vantrel.decks.formats.rules;
using vrk.core.decks.messages;

namespace vantrel.decks.formats;

/// <summary>Why a deck can't be played.</summary>
/// <param name="ErrorCode">One of <see cref="DeckValidationErrors.ErrorCodes"/>.</param>
/// <param name="Error">What the player reads.</param>
/// <param name="FormatArgs">What stands in its places, such as a card's name.</param>
public readonly record struct ValidationError(int ErrorCode, LocalizableText Error, int Priority, object[] FormatArgs)
{
    public ValidationError(DeckValidationErrors.ErrorCodes code, string errorKey, params object[] formatArgs)
        : this((int)code, new LocalizableText(errorKey), 1, formatArgs)
    {
    }

    public string Text => L.LT(Error.ID, FormatArgs);

    /// <summary>A tooltip for a deck that can't be played; empty if there are no errors.</summary>
    public static string Explain(IReadOnlyCollection<ValidationError> errors) =>
        errors.Count == 0 ? "" : $"<b><color=#FF9C8E>{L.LT("decks.notReady")}</color></b>\n{Describe(errors)}";

    /// <summary>What the player reads of what the server finds wrong, in lines. Some name the cards that it is about.</summary>
    public static IEnumerable<string> Describe(IEnumerable<DeckValidationDetail> faults) =>
        faults.Where(static fault => fault.Explanation is not null)
            .Select(static fault => L.LT(fault.Explanation!.ID, string.Join(", ", fault.OffendingArchetypeIDs.Select(CardNames.Of).Distinct())))
            .Distinct();

    /// <summary>What the player reads of several errors, a line for each kind.</summary>
    public static string Describe(IEnumerable<ValidationError> errors) =>
        string.Join('\n', errors.DistinctBy(static error => error.Error.ID).Select(static error => error.Text));
}
