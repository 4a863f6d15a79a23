using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.decks.edit;
using vantrel.decks.model;
using vrk.core.decks;

namespace vantrel.deckEditor.save;

/// <summary>Numbers the name of a deck if another one has it already.</summary>
public sealed partial class EnsureUniqueDeckName(IDeckEditorModel model) : Command
{
    protected override IEnumerator execute()
    {
        var name = model.Composition.GetOne<DeckName>();
        string[] names =
        [
            .. Decks.Find().All.Values.Where(deck => !deck.DeckID.Equals(model.DeckID)).Select(static deck => deck.GetOne<NameLookup>().Name ?? ""),
        ];
        var others = names.Select(split).ToLookup(static other => other.Start, static other => other.Number);

        // A deck keeps its name though copies are called after it, and a name with a number isn't given another one.
        if (!names.Contains(name.Name) || !others.Contains(name.Name))
        {
            yield break;
        }

        var start = name.Name;
        string unique;

        // The server refuses decks with longer names.
        while ((unique = string.Create(
            CultureInfo.InvariantCulture, $"{start} ({others[start].DefaultIfEmpty(1).Max() + 1})")).Length > DeckConstants.DeckNameCharacterLimit)
        {
            start = StringUtil.Begin(start, start.Length - 1).TrimEnd();
        }

        name.Name = unique;
    }

    /// <summary>A number too large to go on from is a part of the name.</summary>
    private static (string Start, int Number) split(string name) =>
        numbered().Match(name) is { Success: true } match
        && int.TryParse(match.Groups[1].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number < int.MaxValue
            ? (name[..match.Index].TrimEnd(), number)
            : (name, 1);

    [GeneratedRegex(@"\(([0-9]+)\)$")]
    private static partial Regex numbered();
}
