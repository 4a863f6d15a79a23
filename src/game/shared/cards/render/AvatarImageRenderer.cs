using vantrel.profile;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Shows the picture that stands for a player on the art beside it.</summary>
public sealed class AvatarImageRenderer : VersionedSubscriber<AvatarData>
{
    private Art art = null!;

    protected override void start() => art = Object.GetComponent<Art>()!;

    protected override void dirtyUpdate() =>
        art.Of = Model!.PlayerEntityImageUpdated ? Model.PlayerEntityAvatarImage : Model.AvatarImage;
}
