using vrk.core.attributes;
using vrk.core.data.composition;
using vrk.core.ids;

namespace vantrel.cards.upgrades;

/// <summary>Makes a data object an upgrade, which players choose for a hero. Its siblings say how it looks.</summary>
public sealed class UpgradeData(VantrelUpgradeID id, ReadOnlyAttributes attributes) : DataComponent
{
    public VantrelUpgradeID UpgradeID => id;

    /// <summary>Those with a modification change the hero.</summary>
    public ReadOnlyAttributes Attributes => attributes;
}
