using vantrel.cards;
using vantrel.navigation;
using vrk.core.switchboard;

namespace vantrel.quests.views;

/// <summary>Says in place of how far a quest is that nobody can go on with it, while the server keeps the only way to play closed that counts for it.</summary>
public sealed class ClosedQuest : VersionedSubscriber<QuestData>
{
    [Authored]
    private SceneObject words = null!;

    [Authored]
    private SceneObject progress = null!;

    private FeatureSwitchboard? features;

    protected override ulong version => base.version + Versions.Of(features);

    protected override void OnCreated() => Finder.TryFind(out features);

    protected override void dirtyUpdate()
    {
        var isClosed = Model!.Place is { } place && ScreenFeature.IsClosed(place);
        words.SetActive(isClosed);
        progress.SetActive(!isClosed);
    }
}
