using vrk.engine.drawing;

namespace vantrel.match.board;

/// <summary>Keeps its object as far from the upper or the lower edge of the picture as it is on a wide screen.</summary>
public sealed class KeepToEdge : Component
{
    /// <summary>Or the lower one.</summary>
    [Authored]
    private bool upper;

    private Vector3 place;
    private float shift;

    /// <summary>How much further out it is for now.</summary>
    [Authored]
    public float Lowered { get; set; }

    /// <summary>Where its object is now is its place from now on.</summary>
    public void StayHere() => (place, shift) = (Transform.Position, 0);

    protected override void OnCreated() => place = Transform.Position;

    protected override void OnFrame()
    {
        if (Camera.Main is var camera && camera.Exists() && camera.ExtraHeightAt(place) + Lowered is var extra && extra != shift)
        {
            shift = extra;
            Transform.Position = place + (camera.Transform.Up * (upper ? extra : -extra));
        }
    }
}
