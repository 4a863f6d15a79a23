/*
 * Keeps a flavour's control usable if the format may change or the game already has that flavour,
 * and picks the matching tooltip key. It is worked out anew whenever the format data changes.
 */
using vantrel.decks.formats;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.decks.select.filters;

/// <summary>Locks a tab where the game is played in another flavour, and has its tooltip say so.</summary>
public sealed class SetFlavorInteractableFromFormatChangeAllowed : VersionedSubscriber<DeckFormatData>
{
    [Authored]
    private string deckFlavor = "";

    [Authored]
    private Selectable toggle = null!;

    [Authored]
    private StringTooltipSource? tooltip;

    [Authored]
    private string formatChangeAllowedLocKey = "";

    [Authored]
    private string formatChangeDisallowedLocKey = "";

    protected override void dirtyUpdate()
    {
        toggle.Interactable = Model!.AllowFormatChange || Model.DeckFlavor == deckFlavor;

        // The tooltip is optional, and its text follows the state that was just set on the
        // control.
        if (tooltip.Exists())
        {
            tooltip.TooltipString = toggle.Interactable ? formatChangeAllowedLocKey : formatChangeDisallowedLocKey;
        }
    }
}
