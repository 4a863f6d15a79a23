using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.context;
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vantrel.tournaments;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.switchboard;

namespace vantrel.decks.formats;

/// <summary>
/// Makes validators of the rules that the game itself knows. Those "in progress" are for decks that the player still builds: they may
/// lack cards, and have nothing in them that must go again.
/// </summary>
public static class DeckValidationFactory
{
    /// <summary>For decks that come as text. They may lack cards, and the player need not own them.</summary>
    public static DeckValidator GetImportValidator() => makeUnfinished(DeckConstants.Default, rulesOf(DeckConstants.Default), new MaxMarketCountRule());

    public static DeckValidator GetConstructedValidator() => make(DeckConstants.Default, [.. rulesOf(DeckConstants.Default), owned()]);

    /// <summary>For decks of drafted cards, of which there may be any number of copies.</summary>
    public static DeckValidator GetDraftValidator() => make(DeckConstants.Draft, rulesOf(DeckConstants.Draft));

    public static DeckValidator GetInProgressDraftValidator() => makeInProgress(DeckConstants.Draft, rulesOf(DeckConstants.Draft));

    /// <summary>
    /// For the deck of the hero that is selected in the tournament at hand: it has all the hero's colours, but not the hero. Without a
    /// hero there is only the rest to comply with.
    /// </summary>
    public static DeckValidator GetHeroValidator()
    {
        IDeckRule[] rules = [.. rulesOf(DeckConstants.HeroLeague), owned()];

        if (findHero() is not { } id || !Archetypes.Find().TryGetArchetype(id, out var hero))
        {
            return make(DeckConstants.HeroLeague, rules);
        }

        var versions = Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(id);
        return make(
            DeckConstants.HeroLeague, [.. rules, new ColorsRule(hero.GetOne<CardColorsData>().ColorList)], new ArchetypeExcludeRule([id, .. versions]));
    }

    public static DeckValidator GetInProgressHeroValidator() => makeInProgress(DeckConstants.HeroLeague, rulesOf(DeckConstants.HeroLeague));

    /// <summary>For decks of cards that the player got for a tournament.</summary>
    /// <param name="format">How large they are.</param>
    public static DeckValidator GetLimitedTournamentValidator(DeckConstants format) => make(format, [new DisabledCardsRule()]);

    /// <inheritdoc cref="GetLimitedTournamentValidator"/>
    public static DeckValidator GetLimitedTournamentInProgressValidator(DeckConstants format) => makeInProgress(format, [new DisabledCardsRule()]);

    /// <summary>For decks from which a first hand is drawn to try them. Their market doesn't matter much, nor who owns the cards.</summary>
    /// <returns>Null if nobody knows the rules of the format.</returns>
    public static DeckValidator? GetSampleHandValidator(DeckFormatData formatData)
    {
        if (formatData.DeckFlavor == DeckFormatData.EXPEDITION_FLAVOR)
        {
            return Finder.FindOrThrow<DeckValidationProvider>()
                .TryGetValidator(PregameDeckFormatUtil.ExpeditionDeckFormatID, out var expedition) ? expedition : null;
        }

        var format = formatData.DeckConstants;
        return new(rulesOf(format), [new(DeckConstants.GENERAL_PILE, sizeOf(format))], [new MaxMarketCountRule()]);
    }

    /// <summary>For decks of a format with limits of its own.</summary>
    internal static DeckValidator Make(DeckConstants format) =>
        make(format, [copies(format), .. format.RequiredOwned ? [owned()] : Array.Empty<IDeckRule>(), new DisabledCardsRule()]);

    /// <inheritdoc cref="Make(DeckConstants)"/>
    internal static DeckValidator MakeInProgress(DeckConstants format) => makeInProgress(format, [copies(format), new DisabledCardsRule()]);

    /// <summary>For decks of a format for which the server says what cards it allows.</summary>
    internal static DeckValidator Make(AllowedCardsRule allowedCards) => make(DeckConstants.Default, [copies(DeckConstants.Default), owned(), allowedCards]);

    /// <summary>The one whom the player has just chosen, or with whom they are in the tournament.</summary>
    private static ArchetypeID? findHero() =>
        ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName) is { EntryID: { } entry }
        ? TournamentsV2Provider.Find().GetEntry(entry) is { } player ? HeroLeagueUtils.GetSelectedHero(player) : null
        : ContextObjectUtil.GetContextObjectByComponent<SelectedData<ArchetypeID>>(TournamentContext.ContextName)?.Selected;

    /// <param name="format">How large the deck is.</param>
    /// <param name="deckRules">For the main deck and the market together.</param>
    /// <param name="pileRules">For each of the two.</param>
    private static DeckValidator make(DeckConstants format, IDeckRule[] deckRules, params IDeckRule[] pileRules) => new(
        deckRules,
        [new(DeckConstants.GENERAL_PILE, [.. sizeOf(format), .. pileRules]), new(DeckConstants.MARKET_PILE, [marketCopies(format), .. pileRules])],
        [new MaxMarketCountRule(), new MarketRestrictionsRule(), new BlackMarketRule()]);

    private static DeckValidator makeInProgress(DeckConstants format, IDeckRule[] deckRules) => makeUnfinished(
        format,
        deckRules,
        Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("newmarketrules") ? [new MaxMarketCountRule(), new BlackMarketRule()] : [new MaxMarketCountRule()]);

    private static DeckValidator makeUnfinished(DeckConstants format, IDeckRule[] deckRules, params IComplexDeckRule[] complexDeckRules) => new(
        deckRules,
        [new(DeckConstants.GENERAL_PILE, [new MaxCountRule(format.MaxDeckCount)]), new(DeckConstants.MARKET_PILE, [marketCopies(format)])],
        complexDeckRules);

    /// <summary>Which cards there may be, and how many of each. Nobody is asked whether they are the player's.</summary>
    private static IDeckRule[] rulesOf(DeckConstants format) =>
        format == DeckConstants.Draft ? [new DisabledCardsRule()]
        : format == DeckConstants.HeroLeague
            ? [copies(format, (DeckConstants.Default.MaxCardInstancesDefault, PowerCards.Find().Advanced)), new DisabledCardsRule()]
            : [copies(format), new DisabledCardsRule()];

    private static IDeckRule[] sizeOf(DeckConstants format) =>
    [
        new MaxCountRule(format.MaxDeckCount), new MinCountRule(format.MinDeckCount),
        new ManaRule(format.MinManaRatio, format.MaxManaRatio, PowerCards.Find().All),
    ];

    private static InstanceRule copies(DeckConstants format, params (int Most, IReadOnlyCollection<ArchetypeID> Cards)[] others) =>
        new(format.MaxCardInstancesDefault, PowerCards.Find().Basic, others.ToDictionary(static other => other.Most, static other => other.Cards));

    private static InstanceRule marketCopies(DeckConstants format) =>
        new(format.MaxCardInstancesMarket, [], errorKey: DeckValidationErrors.MarketInstanceErrorLocKey);

    private static OwnedRule owned() => new(Collection.Find(), PowerCards.Find().Basic);
}
