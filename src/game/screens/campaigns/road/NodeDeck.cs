/*
 * Picks the label's key from two flags: PromptDeckTypeSelect goes before AllowDeckSelect, and with
 * neither set the deck is shown as lent.
 */
using vantrel.campaigns.nodes;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>Says whose deck the player plays with.</summary>
public sealed class NodeDeck : Subscriber<CampaignNodePlayData>
{
    [Authored]
    private Text label = null!;

    protected override void modelChanged() => label.Key =
        Model!.PromptDeckTypeSelect ? "road.deck.either" : Model.AllowDeckSelect ? "road.deck.own" : "road.deck.lent";
}
