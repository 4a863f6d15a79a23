/*
 * Turns a single reward into the text of the tooltip beside it, whenever the model changes. The
 * reward's type picks the text; rewards that carry archetype IDs are first looked up and then
 * described by what the archetype is. An empty text is the result for cards and for rewards that
 * nothing here describes.
 */
using vantrel.cards.archetypes;
using vantrel.cards;
using vantrel.collection;
using vantrel.rewards;
using vantrel.store;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.tooltips;

namespace vantrel.tournaments.prizes;

/// <summary>Says what a prize is to whoever points at it.</summary>
public sealed class TournamentPrizeTooltipSource : Subscriber<SingleRewardData>
{
    private static readonly Dictionary<Rarities, string> rarities = new()
    {
        [Rarities.Common] = "deckbuilder.filter.rarity.common",
        [Rarities.Uncommon] = "deckbuilder.filter.rarity.uncommon",
        [Rarities.Rare] = "deckbuilder.filter.rarity.rare",
        [Rarities.Legendary] = "deckbuilder.filter.rarity.epic",
    };

    protected override void modelChanged() => this.GetComponentOrThrow<StringTooltipSource>().TooltipString = describe(Model!.Reward);

    /// <summary>
    /// The order of the arms matters: a bin reward with a flavor is named by it before the general
    /// text from premium and rarity applies, and the two tickets come before the arm that takes the
    /// other currencies.
    /// </summary>
    private static string describe(RewardDefinition reward) => reward switch
    {
        IRewardWithArchetypeIDs => TournamentPrizeImageData.ArchetypeOf(reward) is { } thing ? describe(thing) : "",
        BinReward { Flavor: { Length: > 0 } kind } => L.LT($"rewards.card.{kind}"),
        BinReward card => L.LT(
            "tournament.tooltip.random_card",
            L.LT(card.ForcedPremium ? "deckbuilder.filter.premium" : "deckbuilder.filter.nonpremium"),
            L.LT(rarities.GetValueOrDefault(card.Rarity, ""))),
        VantrelCurrencyReward { RewardCurrency: CurrencyTypes.VantrelForgeTicket } => L.LT("event.info.FreeForge"),
        VantrelCurrencyReward { RewardCurrency: CurrencyTypes.VantrelDraftTicket } => L.LT("event.info.FreeDraft"),
        VantrelCurrencyReward money => L.LT($"tournaments.currency.{money.RewardCurrency}"),
        ExpeditionSeasonPointsReward => L.LT("tournament.tooltip.expeditionpoints"),
        VantrelQCPReward points => L.LT($"tournament.tooltip.qcp.category.{points.Flavor}"),
        _ => "",
    };

    /// <summary>Cards are enlarged instead.</summary>
    private static string describe(ArchetypeComponent thing)
    {
        // This must come before the product check, or a card would fall through to the last arm
        // and get its name as a tooltip.
        if (ArchetypeUtil.IsCard(thing))
        {
            return "";
        }

        var name = thing.Composition!.TryGetOne<NameLookup>()?.Name ?? "";
        // A pack whose set number isn't found fails the when clause and falls to the last arm, so
        // it shows its plain name.
        return thing.Composition.TryGetOne<ProductData>() switch
        {
            { ProductType: ProductTypes.Sleeve } => L.LT("tournament.tooltip.cardback", name),
            { ProductType: ProductTypes.Packs } pack when Finder.FindOrThrow<SetFiltersProvider>().GetSetFromSetNumber(pack.SetNumber, out var set) =>
                L.LT("tournament.tooltip.pack", L.LT(set.Name)),
            _ => name,
        };
    }
}
