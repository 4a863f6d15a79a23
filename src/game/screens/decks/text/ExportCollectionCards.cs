using System.Collections;
using System.Globalization;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.text;

/// <summary>
/// Writes all cards that the player owns as a text, in the way of deck lists. It is there as soon as the command has been executed.
/// Regular and premium copies have lines of their own; power cards that everybody has come last, without a number.
/// </summary>
public sealed class ExportCollectionCards : Command
{
    /// <summary>Null before the collection is loaded.</summary>
    public string? ExportString { get; private set; }

    protected override IEnumerator execute()
    {
        var (collection, archetypes) = (Collection.Find(), Archetypes.Find());

        if (collection.Initialized && archetypes.Initialized)
        {
            ExportString = string.Join(Environment.NewLine, archetypes.ArchetypesForIDs([.. collection.CardCounts.Keys])
                .Select(card => (
                    Name: card.TryGetOne<NameLookup>()?.Name ?? "???", Type: card.TryGetOne<CardTypeData>(), Count: collection.GetTotalCount(card.ArchetypeID)))
                .Where(static card => card is { Type: { SetNumber: >= 0, CardNumber: >= 0 }, Count: > 0 })
                .OrderBy(static card => (card.Type!.IsFreeMana, card.Type.SetNumber, card.Type.CardNumber, card.Type.IsPremium))
                .Select(static card => write(card.Name, card.Type!, card.Count)));
        }
        else
        {
            Log.Warning("Cannot export collection cards before they are known.");
        }

        yield break;
    }

    private static string write(string name, CardTypeData type, int count) => string.Create(
        CultureInfo.InvariantCulture,
        $"{(type.IsFreeMana ? "" : $"{count} ")}{name} {(type.IsPremium ? "*Premium* " : "")}(Set{type.SetNumber} #{type.CardNumber})");
}
