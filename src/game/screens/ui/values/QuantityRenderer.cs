using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>Says how many there are. Where there is only one, nobody needs to be told.</summary>
public sealed class QuantityRenderer : VersionedSubscriber<QuantityLookup>
{
    [Authored]
    public string Format = "x{0}";

    /// <summary>The largest quantity that is not shown.</summary>
    [Authored]
    public int ShowAbove = 1;

    private Text text = null!;

    protected override void start()
    {
        text = this.GetComponentOrThrow<Text>();
        text.Value = "";
    }

    protected override void dirtyUpdate() =>
        text.Value = Model!.Quantity > ShowAbove ? string.Format(CultureInfo.CurrentCulture, Format, Model.Quantity) : "";
}
