using vantrel.data;

namespace vantrel.quests.views;

/// <summary>Shows something as soon as a goal is reached.</summary>
public sealed class ShownWhenDone : VersionedSubscriber<ProgressLookup>
{
    [Authored]
    private SceneObject shown = null!;

    protected override void dirtyUpdate() => shown.SetActive(Model!.IsDone);
}
