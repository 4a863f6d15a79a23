using System.Globalization;
using vantrel.rewards;
using vrk.core.attributes;
using vrk.engine.drawing;

namespace vantrel.profile;

/// <summary>How many chests of each kind the player has opened.</summary>
public sealed class ProfileData(Attribute<Dictionary<string, int>> chestsOpenedAttribute) : DataComponent, IVersionedModel
{
    public Attribute<Dictionary<string, int>> ChestsOpenedAttribute => chestsOpenedAttribute;

    public IReadOnlyDictionary<string, int> ChestsOpened => chestsOpenedAttribute.Value ?? [];

    public ulong Version => chestsOpenedAttribute.Version;
}

/// <summary>Shows on the text of its object how many chests of one kind the player has opened.</summary>
public sealed class RewardOpenedRenderer : VersionedSubscriber<ProfileData>
{
    [Authored]
    private ChestRewardStates chestType;

    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Text>().Value = Model!.ChestsOpened.GetValueOrDefault(EnumUtil.GetName(chestType)).ToString(CultureInfo.CurrentCulture);
}
