using vantrel.cards.archetypes;
using vantrel.store;
using vantrel.store.products;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.zarnServer;

namespace vantrel.campaigns.nights;

/// <summary>A night of a chapter, as the player stands with it.</summary>
/// <param name="attributes">What the server says of it.</param>
/// <param name="discounts">What its gift costs less for now.</param>
/// <param name="playStatus">How the player stands with it.</param>
/// <param name="isInCurrentChapter">Whether its chapter opens night by night.</param>
/// <param name="allAvailable">Whether nobody has to wait for the next one.</param>
public sealed class ChapterBattleNodeData(
    ReadOnlyAttributes attributes, Attribute<int?>[]? discounts, ChapterBattleNodeData.PlayStatus playStatus, bool isInCurrentChapter, bool allAvailable)
    : DataComponent
{
    public enum PlayStatus
    {
        None = 0,

        /// <summary>Opens later.</summary>
        Unreleased = 1,

        /// <summary>Others come before it.</summary>
        Unavailable = 2,
        Current = 3,
        Complete = 4,
        Available = 5,
    }

    public PlayStatus NodePlayStatus => playStatus;

    /// <summary>Whether the player has to win the one before it first, on whatever day it opens.</summary>
    public bool WaitsForWin { get; init; }

    public bool NodeInCurrentChapter => isInCurrentChapter;

    public bool AllNodesAvailableNow => allAvailable;

    public CampaignID NodeID { get; } = new(attributes.GetAttribute(VantrelAttributes.ArchID).Value!.ToString());

    public CampaignID? ChapterID => attributes.GetAttribute(VantrelAttributes.ChapterBattleChapterID).Value;

    public int NodeIndex => attributes.GetAttribute(VantrelAttributes.ChapterBattleNodeIndex).Value ?? 0;

    /// <summary>-1 for the last one.</summary>
    public int NextNodeIndex => attributes.GetAttribute(VantrelAttributes.ChapterBattleNextNodeIndex).Value ?? -1;

    public bool IsLastNodeForChapter => NextNodeIndex == -1;

    public ZarnTime NextNodeTime => attributes.GetAttribute(VantrelAttributes.ChapterBattleOutroNextNodeTime).Value ?? ZarnTime.MinValue;

    public ZarnTime NodeReleaseTime => attributes.GetAttribute(VantrelAttributes.ChapterBattleNodeTimestamp).Value ?? ZarnTime.MinValue;

    public string? IntroImage => attributes.GetAttribute(VantrelAttributes.ChapterBattleIntroImageName).Value;

    public string? IntroSpeakerImage => attributes.GetAttribute(VantrelAttributes.ChapterBattleIntroSpeakerImage).Value;

    public string IntroTitle => textOf(VantrelAttributes.ChapterBattleIntroTitle);

    public string IntroRules => textOf(VantrelAttributes.ChapterBattleIntroRules);

    public string IntroVOText => textOf(VantrelAttributes.ChapterBattleIntroVOText);

    /// <summary>What is heard with it; null for nothing.</summary>
    public string? IntroVOItem => attributes.GetAttribute(VantrelAttributes.ChapterBattleIntroVOItem).Value;

    public string? OutroImage => attributes.GetAttribute(VantrelAttributes.ChapterBattleOutroImageName).Value;

    public string? OutroSpeakerImage => attributes.GetAttribute(VantrelAttributes.ChapterBattleOutroSpeakerImage).Value;

    public string OutroTitle => textOf(VantrelAttributes.ChapterBattleOutroTitle);

    public string OutroVOText => textOf(VantrelAttributes.ChapterBattleOutroVOText);

    /// <inheritdoc cref="IntroVOItem"/>
    public string? OutroVOItem => attributes.GetAttribute(VantrelAttributes.ChapterBattleOutroVOItem).Value;

    /// <summary>What players can have besides; null for nothing.</summary>
    public ArchetypeID? PremiumChapterBattleProductID => attributes.GetAttribute(VantrelAttributes.PremiumID).Value;

    /// <summary>The deck that is lent for it.</summary>
    public DeckID? DeckID => attributes.GetAttribute(VantrelAttributes.DeckDefinitionID).Value;

    /// <summary>Null if the currency doesn't buy it.</summary>
    public PriceData? GetPremiumPriceData(CurrencyTypes currency) =>
        discounts?.FirstOrDefault(price => price.Name == (int)currency) is { Value: { } less } ? new VirtualPriceData(currency, less)
        : PremiumChapterBattleProductID is { } product ? Finder.FindOrThrow<ProductProvider>().Lookup.GetValueOrDefault(product)?.GetPrice(currency)
        : null;

    public override string ToString() => $"ChapterBattleNodeData:\n\tNodeID: {NodeID}\n\tNodeIndex: {NodeIndex}\n\tPlayStatus: {NodePlayStatus}";

    private string textOf(AttributeDefinition<LocalizableText> text) => attributes.GetAttribute(text).Value?.DisplayText ?? "";
}

/// <summary>The place of a night on the chapter's screen, from 1. Only those that were chosen there have it.</summary>
public sealed class ChapterBattleNodeIndexData(int index) : DataComponent
{
    public int Index => index;
}
