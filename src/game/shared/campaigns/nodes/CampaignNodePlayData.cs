using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.campaigns.nodes;

/// <summary>How an opponent is played.</summary>
public sealed class CampaignNodePlayData(ReadOnlyAttributes attributes) : DataComponent
{
    /// <summary>Whether the player brings their own deck.</summary>
    public bool AllowDeckSelect { get; } = attributes.GetAttribute(VantrelAttributes.MicroCampaignDeckSelect).Value == true;

    /// <summary>In place of a match; null for none.</summary>
    public string? MovieToPlay { get; } = attributes.GetAttribute(VantrelAttributes.MovieToPlay).Value;

    /// <summary>Begins by itself.</summary>
    public bool PlayImmediately { get; } = attributes.GetAttribute(VantrelAttributes.PlayImmediately).Value == true;

    /// <summary>Whether it can be played again once it was won.</summary>
    public bool Replayable { get; } = attributes.GetAttribute(VantrelAttributes.Replayable).Value == true;

    public bool PromptDeckTypeSelect { get; } = attributes.GetAttribute(VantrelAttributes.PromptDeckTypeSelect).Value == true;

    /// <summary>The rules that the player's deck must keep; null for the usual ones.</summary>
    public DeckFormatID? DeckSelectForcedFormatID { get; } = attributes.GetAttribute(VantrelAttributes.DeckSelectForcedFormatID).Value;

    public override string ToString() =>
        $"[NodePlayData: AllowDeckSelect={AllowDeckSelect}, MovieToPlay={MovieToPlay}, PlayImmediately={PlayImmediately}, Replayable={Replayable}]";
}
