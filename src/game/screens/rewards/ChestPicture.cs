using vrk.engine.drawing;

namespace vantrel.rewards;

/// <summary>Shows a chest closed and open. Its picture's name says what it looks like.</summary>
public sealed class ChestPicture : VersionedSubscriber<ImageLookup>
{
    [Authored]
    private Art closed = null!;

    /// <summary>The chest with its lid up, in two halves: what is in it rises between them. Also whoever has it painted before.</summary>
    [Authored]
    private Art[] open = [];

    protected override void dirtyUpdate()
    {
        closed.Of = Model!.ImageName ?? "";

        foreach (var art in open)
        {
            art.Of = $"{Model.ImageName}-open";
        }
    }
}
