using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>Says how far something has come, beyond its goal too. The format can show parts of a whole number.</summary>
public sealed class SimpleProgressText : VersionedSubscriber<ProgressLookup>
{
    /// <summary>The key of the text, or the text itself: {0} is what is done and {1} the goal.</summary>
    [Authored]
    private string format = "{0:F0}/{1:F0}";

    /// <summary>Added to both.</summary>
    [Authored]
    private int valueOffset;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Text>().Value = L.LT(format, Model!.Current + valueOffset, Model.Max + valueOffset);
}
