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

/// <summary>
/// Shows the numbers of chests once there is one. Until then players have opened only what their first prizes come in, which looks like a chest, and
/// would take the numbers for wrong.
/// </summary>
public sealed class ChestsOpenedRenderer : VersionedSubscriber<ProfileData>
{
    [Authored]
    private SceneObject counts = null!;

    protected override void dirtyUpdate() => counts.SetActive(Model!.ChestsOpened.Count > 0);
}

/// <summary>Shows on the text of its object how many chests of one kind the player has opened.</summary>
public sealed class RewardOpenedRenderer : VersionedSubscriber<ProfileData>
{
    [Authored]
    private ChestRewardStates chestType;

    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Text>().Value = Model!.ChestsOpened.GetValueOrDefault(EnumUtil.GetName(chestType)).ToString(CultureInfo.CurrentCulture);
}
