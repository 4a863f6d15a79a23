/*
 * Reads a chapter's attributes and the player's account once, in the constructor, and keeps the
 * results. A night won or a chapter bought later therefore shows only in a new instance, which
 * HandleChapterBattleData builds after the server's next answer. Only the price is looked up at
 * each call.
 */
using vantrel.campaigns.nights.messages;
using vantrel.cards.archetypes;
using vantrel.rewards;
using vantrel.store;
using vantrel.store.products;
using vantrel.store.wallet;
using vrk.core.account;
using vrk.core.archetypes;

namespace vantrel.campaigns.nights;

/// <summary>A chapter of nights, as the player stands with it.</summary>
public sealed class ChapterBattleChapterData : DataComponent
{
    public ChapterBattleChapterData(ChapterBattleChapter chapter, ChapterBattleNode? current)
    {
        var attributes = chapter.Attributes;
        ArchID = attributes.GetAttribute(VantrelAttributes.ArchID).Value!;
        BackerImage = attributes.GetAttribute(VantrelAttributes.ImageURL).Value;
        CardImage = attributes.GetAttribute(VantrelAttributes.CardImage).Value;
        // Without a sort order a chapter goes behind the others, as HandleChapterBattleData takes
        // the lowest for the most recent.
        ProductSortOrder = attributes.GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? int.MaxValue;
        Rewards = [.. (attributes.GetAttribute(VantrelAttributes.Rewards).Value ?? []).OfType<ArchetypeReward>()
            .SelectMany(static reward => reward.ArchetypeIDs ?? [])];
        // A night without an index sorts before the rest. ChapterItem takes the first night's time
        // as the chapter's beginning.
        Nodes = [.. chapter.Nodes.OrderBy(static node => node.Attributes.GetAttribute(VantrelAttributes.ChapterBattleNodeIndex).Value)];
        // The two IDs have different types, so they are compared as text. With no current night
        // the left side is null and the chapter isn't current.
        IsCurrentChapter = current?.Attributes.GetAttribute(VantrelAttributes.ChapterBattleChapterID).Value?.ToString() == ArchID.ToString();
        // Has to come after ArchID, Nodes and IsCurrentChapter, which getCompletionStatus reads.
        ChapterCompletionStatus = getCompletionStatus();
    }

    public enum CompletionStatus
    {
        None = 0,
        Unowned = 1,
        Incomplete = 2,
        Completed = 3,
    }

    public ArchetypeID ArchID { get; }

    public string? BackerImage { get; }

    /// <summary>That of the card with which it is sold.</summary>
    public string? CardImage { get; }

    public int ProductSortOrder { get; }

    /// <summary>Only the cards and whatever else players can own.</summary>
    public IReadOnlyList<ArchetypeID> Rewards { get; }

    /// <summary>In the order in which they are played.</summary>
    public IReadOnlyList<ChapterBattleNode> Nodes { get; }

    /// <summary>Whether it is the one that opens night by night. Nobody has to buy it.</summary>
    public bool IsCurrentChapter { get; }

    public CompletionStatus ChapterCompletionStatus { get; }

    /// <summary>Null if the currency doesn't buy it.</summary>
    public PriceData? GetPriceData(CurrencyTypes currency) =>
        Finder.FindOrThrow<ProductProvider>().All
            .FirstOrDefault(product => product.IsMatchingChapterBattleProduct(new CampaignID(ArchID.ToString())))?.GetPrice(currency);

    public override string ToString() =>
        $"ChapterBattleChapterData:\n\tArchID: {ArchID}\n\tStatus: {ChapterCompletionStatus}\n\tProductSortOrder: {ProductSortOrder}\n"
        + $"\tCard Rewards:\n\t{string.Join("\n\t", Rewards)}";

    /// <summary>
    /// Ownership is tested before progress: with two of three nights won, an owned chapter is
    /// Incomplete, one that isn't owned is Unowned. A chapter without nights is never Unowned and
    /// counts as Completed, since All holds for an empty list.
    /// </summary>
    private CompletionStatus getCompletionStatus()
    {
        var account = AccountProvider.Find().Account;
        // The current chapter counts as owned, whatever the account lists.
        var isOwned = IsCurrentChapter
            || account.GetAttribute(VantrelAttributes.ChaptersOwned).Value?.Any(owned => owned.ToString() == ArchID.ToString()) == true;
        var completed = account.GetAttribute(VantrelAttributes.CompletedChapterBattleNodes).Value ?? [];
        return Nodes.Count > 0 && !isOwned ? CompletionStatus.Unowned
            : Nodes.All(node => completed.Any(one => one.ToString() == node.Attributes.GetAttribute(VantrelAttributes.ArchID).Value?.ToString()))
                ? CompletionStatus.Completed
                : CompletionStatus.Incomplete;
    }
}
