using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.decks.edit;
using vrk.core.decks;

namespace vantrel.deckEditor.save;

/// <summary>Numbers the name of a deck if another one has it already.</summary>
public sealed partial class EnsureUniqueDeckName(IDeckEditorModel model) : Command
{
    protected override IEnumerator execute()
    {
        var name = model.Composition.GetOne<DeckName>();
        var highest = Decks.Find().All.Values
            .Where(deck => !deck.DeckID.Equals(model.DeckID))
            .Select(static deck => split(deck.GetOne<NameLookup>().Name ?? ""))
            .Where(other => other.Start == name.Name)
            .Max(static other => (int?)other.Number);

        if (highest is { } last and < int.MaxValue)
        {
            name.Name = string.Create(CultureInfo.InvariantCulture, $"{name.Name} ({last + 1})");
        }

        yield break;
    }

    /// <summary>A number too large to read is a part of the name.</summary>
    private static (string Start, int Number) split(string name) =>
        numbered().Match(name) is { Success: true } match
        && int.TryParse(match.Groups[1].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? (name[..match.Index].TrimEnd(), number)
            : (name, 1);

    [GeneratedRegex(@"\(([0-9]+)\)$")]
    private static partial Regex numbered();
}
