using vrk.core.serverData;

namespace vantrel.cards.upgrades.messages;

/// <summary>Asks for all upgrades that heroes can have.</summary>
public sealed class VantrelGetUpgrades : CacheableDataRequest
{
    public override string DataType => "VantrelUpgrades";
}
