using vantrel.prefabs;
using vantrel.profile;
using vrk.core.prefabs;

namespace vantrel.cards.render;

/// <summary>Adds to a player's picture what only premium ones have: the light that goes with its name, or with another one that the player has.</summary>
public sealed class PremiumAvatarInstantiator : VersionedSubscriber<AvatarData>
{
    [Authored]
    private prefabs.PrefabLookup lookup = null!;

    private Transform? instance;
    private string shown = "";

    protected override void dirtyUpdate()
    {
        var name = !Model!.AvatarIsPremium ? "" : Model.PremiumAvatarFrameOverride is { Length: > 0 } other ? other : Model.AvatarImage;

        if (name == shown)
        {
            return;
        }

        shown = name;

        if (instance.Exists())
        {
            instance.Object.Destroy();
        }

        instance = name.Length > 0 ? LookupUtil.GetAndInstantiatePrefab<MetaData, Transform>(lookup, new PrefabContext([name]), Transform) : null;
    }
}
