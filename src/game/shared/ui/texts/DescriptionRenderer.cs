using vantrel.data;
using vantrel.ui.values;

namespace vantrel.ui.texts;

/// <summary>Shows the description of its data.</summary>
public sealed class DescriptionRenderer : TextRenderer<DescriptionLookup>
{
    /// <summary>Descriptions change with the player's language too.</summary>
    protected override ulong version => base.version + L.Version;

    /// <summary>The next data object may have none.</summary>
    protected override void dataChanged() => setText("");

    protected override void dirtyUpdate() => setText(StringUtil.ParseNewLines(Model!.Description ?? ""));
}
