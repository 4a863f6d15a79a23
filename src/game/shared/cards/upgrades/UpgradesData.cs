using vantrel.cards.archetypes;
using vrk.core.data.composition;
using vrk.core.ids;
using vrk.core.services;

namespace vantrel.cards.upgrades;

/// <summary>The upgrades of a hero. A card with this data shows its numbers in the colours of what has changed them.</summary>
public sealed class UpgradesData(IEnumerable<VantrelUpgradeID> activeUpgradeIDs, IEnumerable<VantrelUpgradeID> availableUpgradeIDs) : DataComponent
{
    /// <summary>Those that the hero has, in the order that all upgrades are shown in.</summary>
    public IReadOnlyList<UpgradeData> Active { get; } = find(activeUpgradeIDs);

    /// <summary>Those that the player can choose now.</summary>
    public IReadOnlyList<UpgradeData> Available { get; } = find(availableUpgradeIDs);

    private static UpgradeData[] find(IEnumerable<VantrelUpgradeID> ids)
    {
        var known = Finder.FindOrThrow<VantrelUpgradesProvider>().All;
        return [.. ids.Select(id => known.GetValueOrDefault(id)).OfType<UpgradeData>()
            .OrderBy(upgrade => upgrade.Attributes.GetAttribute(VantrelAttributes.SortOrder).Value)];
    }
}
