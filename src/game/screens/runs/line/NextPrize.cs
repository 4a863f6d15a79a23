using vrk.engine.drawing;

namespace vantrel.runs.line;

/// <summary>Shows which chest the next win adds.</summary>
public sealed class NextPrize : VersionedSubscriber<RoundListData>
{
    [Authored]
    private Art chest = null!;

    /// <summary>There while the next win adds anything.</summary>
    [Authored]
    private SceneObject panel = null!;

    protected override void dirtyUpdate()
    {
        var prize = Model!.Current?.GetOne<RoundData>().Upgrade;
        panel.SetActive(prize is not null);
        chest.Of = prize is { } next ? ChestLook.Of(next) : "";
    }
}
