using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.upgrades;

/// <summary>Asks for the upgrades that heroes can have.</summary>
internal sealed class VantrelGetUpgrades : CachedDataRequest
{
    private static readonly DataSet upgrades = new("VantrelUpgrades", ("heroes", new VantrelUpgrades([])));

    protected override DataSet Data => upgrades;
}

internal sealed record VantrelUpgrades(object[] Upgrades);
