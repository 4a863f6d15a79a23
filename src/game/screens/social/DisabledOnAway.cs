using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Shows something only while the player wants to be spoken to.</summary>
public sealed class DisabledOnAway : VersionedSubscriber<ChatData>
{
    [Authored]
    private SceneObject target = null!;

    protected override void dirtyUpdate() => target.SetActive(!Model!.Away);
}
