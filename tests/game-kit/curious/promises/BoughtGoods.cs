using vantrel.store;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.testing.curious.promises;

/// <summary>Whoever buys something gets what is named beside its price.</summary>
internal sealed class BoughtGoods : Promise
{
    /// <summary>
    /// The names that stood nearest to the prices that were pressed since the last purchase; null where there was none. Where the line is slow, what
    /// was bought comes some presses later.
    /// </summary>
    private readonly List<string?> offered = [];

    public override IEnumerable<string> Press(Sight sight)
    {
        // What has its name on itself is only chosen.
        if (sight.Control is var control && control.Exists() && Eyes.DearnessOf(control) > 1 && nameIn(control.Transform) is null)
        {
            offered.Add(nameAbove(control.Transform));
        }
        else if (sight.IsByKey && !control.Exists())
        {
            // Where nothing is selected, Enter buys what the screen offers first.
            offered.Add(null);
        }

        return [];
    }

    public override IEnumerable<string> Enter(string cause, (string What, int Amount)[] changes)
    {
        if (offered.Count == 0 || changes is not [{ Amount: < 0, What: "Gold" or "Gems" }, ..])
        {
            yield break;
        }

        string[] goods = [.. changes.Where(static change => change.Amount > 0).Select(static change => nameOf(change.What)).OfType<string>()];
        var names = offered.ToArray();
        offered.Clear();

        if (goods.Length == 0 || names.Contains(null))
        {
            yield break;
        }

        Checks++;

        if (!Array.Exists(names, goods.Contains))
        {
            yield return $"who buys {names[^1]} gets {goods[0]}";
        }
    }

    private static string? nameAbove(Transform? place)
    {
        for (; place.Exists(); place = place.Parent)
        {
            if (nameIn(place) is { } name)
            {
                return name;
            }
        }

        return null;
    }

    private static string? nameIn(Transform place)
    {
        var texts = new List<Text>();
        place.Object.GetComponentsInChildren(texts);
        return texts.Find(static text => text.Object.Name == "Name") is var name && name.Exists() ? name.Value : null;
    }

    private static string? nameOf(string what) =>
        Guid.TryParse(what, out var id) && Archetypes.Find().TryGetArchetype(new ArchetypeID(id), out var thing)
            ? thing.TryGetOne<ProductData>()?.Name?.DisplayText ?? thing.TryGetOne<NameLookup>()?.Name
            : null;
}
