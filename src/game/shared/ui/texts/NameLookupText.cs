using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>Shows the name of its data as it is: players name decks and themselves, and no name has marks.</summary>
public sealed class NameLookupText : VersionedSubscriber<NameLookup>
{
    /// <summary>Names change with the player's language too.</summary>
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Text>().Quote(Model!.Name ?? "");
}
