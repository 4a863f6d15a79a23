using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.deckEditor.table;

/// <summary>Takes the colour out of a card that the player would have to get.</summary>
public sealed class StackShade : VersionedSubscriber<ArchetypeStack>
{
    /// <summary>The card's face.</summary>
    [Authored]
    private Still face = null!;

    protected override void dirtyUpdate() => face.Gray = Model!.GetGrayscale();
}
