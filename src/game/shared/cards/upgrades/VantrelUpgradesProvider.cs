/*
 * Keeps the server's upgrades by ID, each added to an archetype made from its attributes.
 * UpgradesData looks its IDs up here once, when it is built, and drops those not found.
 */
using vantrel.cards.archetypes;
using vantrel.cards.upgrades.messages;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.cards.upgrades;

/// <summary>Knows all upgrades that heroes can have.</summary>
[LoadedAtSignIn]
public sealed class VantrelUpgradesProvider : ServerData<VantrelUpgrades>
{
    private readonly Dictionary<VantrelUpgradeID, UpgradeData> all = [];

    /// <summary>Empty until they are loaded.</summary>
    public IReadOnlyDictionary<VantrelUpgradeID, UpgradeData> All => all;

    protected override void ask() => session.Write(new VantrelGetUpgrades());

    protected override void take(VantrelUpgrades answer)
    {
        // Each answer replaces the last one whole.
        all.Clear();

        foreach (var upgrade in answer.Upgrades)
        {
            var look = VantrelArchetypes.CreateArchetype(new ArchetypeID((Guid)upgrade.UpgradeID), new MutableAttributes(upgrade.Attributes));
            // The indexer lets a later upgrade with the same ID replace the earlier one, where the
            // dictionary's Add would throw.
            all[upgrade.UpgradeID] = look.Add(new UpgradeData(upgrade.UpgradeID, upgrade.Attributes));
        }
    }

    protected override void forget() => all.Clear();
}
