using vantrel.match.hints;
using vrk.core.match;

namespace vantrel.match.selection.drag;

/// <summary>Shows that the player aims at a card.</summary>
public sealed class AnimateMouseOver() : AnimateEntityFlag("mouseover")
{
    private ClickAndDrag? drag;

    protected override bool applies(EntityComponent entity) => (drag.Exists() || Finder.TryFind(out drag)) && drag.MousedOverTarget == entity;
}
