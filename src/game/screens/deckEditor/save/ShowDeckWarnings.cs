using System.Collections;
using System.Globalization;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.prompts;
using vrk.core.decks.messages;
using static vantrel.prompts.DeckBuilderMessagePrompt.DeckBuilderMessageChoice;

namespace vantrel.deckEditor.save;

/// <summary>Tells players why they can't play with the deck that they have just saved, if they can't.</summary>
/// <param name="model">The deck.</param>
/// <param name="results">What the server said of it.</param>
public sealed class ShowDeckWarnings(IDeckEditorModel model, IEnumerable<DeckValidationResult> results) : Command
{
    /// <summary>The player goes on building.</summary>
    public bool Cancelled { get; private set; }

    protected override IEnumerator execute()
    {
        var reasons = ValidationError.Describe(results.Where(static result => !result.Valid).SelectMany(static result => result.Results)).ToList();

        if (reasons.Count == 0)
        {
            yield break;
        }

        if (model.Composition.TryGetOne<UnownedCountsData>()?.Stacks.Stacks is { Count: > 0 } missing)
        {
            reasons.Add(L.LT("deckbuilder.savesuccess.missing", string.Join(", ", missing.Select(static stack =>
                string.Create(CultureInfo.CurrentCulture, $"{stack.Count} × {stack.RenderComposition.GetOne<NameLookup>().Name}")))));
        }

        var prompt = new DeckBuilderMessagePrompt(
            "deckbuilder.decksave.invalid.header", string.Join('\n', reasons.Prepend(L.LT("deckbuilder.savesuccess.invalid.reasons"))), ChoiceBack, ChoiceOK);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);
        Cancelled = prompt.Result == ChoiceBack;
    }
}
