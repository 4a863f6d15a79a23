using System.Globalization;
using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>Says how far something has come. Without a goal it is the number alone.</summary>
public sealed class ProgressText : VersionedSubscriber<ProgressLookup>
{
    /// <summary>The key of the text, or the text itself: {0} is what is done and {1} the goal.</summary>
    [Authored]
    private string format = "{0}/{1}";

    /// <summary>What counts as done at the beginning.</summary>
    [Authored]
    private int startingIndex;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var done = Model!.Current + startingIndex;
        this.GetComponentOrThrow<Text>().Value =
            Model.Max > 0 ? L.LT(format, whole(MathF.Min(done, Model.Max)), whole(Model.Max))
            : done == 0 && Model.Max == 0 ? ""
            : whole(done);
    }

    private static string whole(float number) => number.ToString("F0", CultureInfo.CurrentCulture);
}
