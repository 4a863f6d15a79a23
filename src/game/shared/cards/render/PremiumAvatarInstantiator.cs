using vantrel.profile;

namespace vantrel.cards.render;

/// <summary>Adds to a player's picture what only premium ones have.</summary>
public sealed class PremiumAvatarInstantiator : VersionedSubscriber<AvatarData>
{
    [Authored]
    private SceneObject premiumAdditionPrefab = null!;

    private SceneObject? instance;

    protected override void dirtyUpdate()
    {
        if (Model!.AvatarIsPremium == instance.Exists())
        {
            return;
        }

        if (instance.Exists())
        {
            instance.Destroy();
            instance = null;
        }
        else
        {
            instance = premiumAdditionPrefab.Copy(Transform);
        }
    }
}
