using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Shows the animal and the land of somebody. Whoever isn't there is grey.</summary>
public sealed class PortraitRenderer : VersionedSubscriber<Friend>
{
    [Authored]
    private Portraits portraits = null!;

    [Authored]
    private Art? animal;

    [Authored]
    private Art? land;

    /// <summary>For somebody who isn't there.</summary>
    [Authored]
    private Color awayTint = Color.White;

    protected override void dirtyUpdate()
    {
        if (animal.Exists())
        {
            animal.Of = portraits.AnimalOf(Model!.AccountID);
            animal.Tint = Model.IsOnline || Data!.Has<FriendInvite>() ? Color.White : awayTint;
        }

        if (land.Exists())
        {
            land.Of = portraits.LandOf(Model!.AccountID);
        }
    }
}
