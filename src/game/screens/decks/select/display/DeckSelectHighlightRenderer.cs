/*
 * Switches the highlight on or off to match Selected whenever the DeckSelectData it subscribes to
 * is drawn anew.
 */
using vantrel.decks.model;

namespace vantrel.decks.select.display;

/// <summary>Marks the chosen deck.</summary>
public sealed class DeckSelectHighlightRenderer : VersionedSubscriber<DeckSelectData>
{
    [Authored]
    private SceneObject highlight = null!;

    protected override void dirtyUpdate() => highlight.SetActive(Model!.Selected);
}
