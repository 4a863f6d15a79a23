using vantrel.campaigns.nodes;
using vrk.engine.drawing;

namespace vantrel.runs.line;

/// <summary>Shows who an opponent of a run is, how the player stands with them, and which chest a win against them adds.</summary>
public sealed class RoundFace : VersionedSubscriber<RoundData>
{
    private static readonly Color quiet = Color.Parse("#8C93A8");

    [Authored]
    private Art portrait = null!;

    [Authored]
    private Art chest = null!;

    /// <summary>Changes the picture of whoever is beaten.</summary>
    [Authored]
    private Material grey = null!;

    /// <summary>Whoever is next, and who has been beaten.</summary>
    [Authored]
    private SceneObject[] present = [];

    [Authored]
    private SceneObject[] beaten = [];

    /// <summary>The way to them, and what shows that the player has come it.</summary>
    [Authored]
    private SceneObject before = null!;

    [Authored]
    private SceneObject walked = null!;

    /// <summary>The same from them on.</summary>
    [Authored]
    private SceneObject after = null!;

    [Authored]
    private SceneObject gone = null!;

    [Authored]
    private Text title = null!;

    /// <summary>No way leads to the first one, and none on from the last.</summary>
    public void Place(bool isFirst, bool isLast)
    {
        before.SetActive(!isFirst);
        after.SetActive(!isLast);
    }

    protected override void dirtyUpdate()
    {
        var isBeaten = Model is { RoundState: OpponentStatus.Complete, ShowInPreWinState: false };
        var isNext = Model!.RoundState == OpponentStatus.Available || Model.ShowInPreWinState;
        portrait.Of = Model.GetOne<ImageLookup>().ImageName ?? "";
        portrait.Material = isBeaten ? grey : null;
        title.Tint = isNext ? Color.White : quiet;
        chest.SetActive(!isBeaten && Model.AddedChest is not null);
        chest.Of = Model.AddedChest is { } added ? ChestLook.Of(added) : "";
        Array.ForEach(present, shown => shown.SetActive(isNext));
        Array.ForEach(beaten, shown => shown.SetActive(isBeaten));
        walked.SetActive(isBeaten || isNext);
        gone.SetActive(isBeaten);
    }
}
