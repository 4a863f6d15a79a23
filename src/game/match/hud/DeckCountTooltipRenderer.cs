/*
 * Writes the deck's card count into a tooltip as a sentence, again whenever the summed version
 * changes.
 */
using vantrel.cards.archetypes;
using vrk.core.match;
using vrk.core.ui.tooltips;

namespace vantrel.match.hud;

/// <summary>Tells in words how many cards a deck holds.</summary>
public sealed class DeckCountTooltipRenderer : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private StringTooltipSource tooltip = null!;

    /// <summary>
    /// The count's attribute has to be part of the sum, or the tooltip would keep an old number.
    /// </summary>
    protected override ulong version => base.version + L.Version + Model!.GetAttribute(VantrelAttributes.NumChildren).Version;

    protected override void dirtyUpdate() => tooltip.TooltipString = L.LT("board.deck.count", EntityUtil.CountCards(Model!));
}
