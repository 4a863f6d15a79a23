using vantrel.cards.data;

namespace vantrel.match.effects.marks;

/// <summary>Lets a mark shine while what its unit waits for is about to happen.</summary>
public sealed class PlaymatStriveTokenEffect : VersionedSubscriber<StriveData>
{
    [Authored]
    private SceneObject shine = null!;

    protected override void dirtyUpdate() => shine.SetActive(Model!.StriveWillTrigger);
}
