using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>Shows the description of its data.</summary>
public sealed class BasicDescriptionRenderer : VersionedSubscriber<DescriptionLookup>
{
    /// <summary>Descriptions change with the player's language too.</summary>
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Text>().Value = Model!.Description ?? "";
}
