using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.tournaments.data;

/// <summary>With which cards a round is played.</summary>
/// <param name="round">Null if none is played now.</param>
/// <param name="player">The player's run; null if there is none.</param>
public sealed class TournamentLimitedFormatData(TournamentV2RoundData? round, TournamentV2Player? player) : DataComponent
{
    private readonly bool hasCollectionItems = player?.Collection is { Length: > 0 };

    /// <summary>Whether the player can take another deck between two matches.</summary>
    public bool AllowDeckSwitching { get; } = round?.Rules.AllowDeckSwitching == true;

    /// <summary>Whether it is played with cards that the tournament hands out.</summary>
    public bool IsLimited { get; } = !string.IsNullOrEmpty(round?.LimitedData?.LimitedType) || round?.RoundFormat == TournamentV2RoundFormats.League;

    public LimitedTournamentTypes LimitedType { get; } =
        round?.LimitedData?.LimitedType is { Length: > 0 } type ? EnumUtil.Parse<LimitedTournamentTypes>(type) : LimitedTournamentTypes.Unlimited;

    public IReadOnlyList<ArchetypeID>? SelectedProduct { get; } = round?.LimitedData?.SelectedProduct;

    public IReadOnlyList<IReadOnlyList<ArchetypeID>>? RandomProduct { get; } = round?.LimitedData?.RandomProduct;

    public IReadOnlyList<DeckID>? SelectedDeck { get; } = round?.LimitedData?.SelectedDeck;

    /// <summary>Whether the player gets a deck by lot.</summary>
    public bool HasRandomDeck =>
        HasUneditableLimitedDeck && LimitedType is LimitedTournamentTypes.RandomSealedProduct or LimitedTournamentTypes.RandomSealedDeck;

    public bool HasUneditableLimitedDeck => IsLimited && !AllowDeckSwitching;

    public bool HasEditableLimitedDeck => IsLimited && AllowDeckSwitching && hasCollectionItems;

    /// <summary>Whether the player chooses one of their own decks for each match.</summary>
    public bool HasDeckForEachMatch => AllowDeckSwitching && !IsLimited;

    /// <summary>Whether the player has to choose something before they enter.</summary>
    public bool RequiresInitialDeckSelection =>
        LimitedType is LimitedTournamentTypes.SelectedSealedProduct or LimitedTournamentTypes.SelectedSealedDeck || (!IsLimited && !AllowDeckSwitching);

    /// <summary>A card is new until it was seen as often. What was drafted has been seen.</summary>
    public int CollectionMaxSeenCountForNew => LimitedType == LimitedTournamentTypes.Draft ? -1 : int.MaxValue;
}
