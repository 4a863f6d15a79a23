using vantrel.decks.model;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments;

/// <summary>Finds the hero of a run, and what he has learned. Both are piles of its decks.</summary>
public static class HeroLeagueUtils
{
    /// <summary>Whether there is nothing to play in it.</summary>
    public static bool IsHeroOnlyDeck(SerializableDeck deck) =>
        (deck.Piles.ContainsKey(DeckConstants.HERO_PILE) || deck.Piles.ContainsKey(DeckConstants.HERO_UPGRADE_PILE)) && !deck.Piles.ContainsKey(DeckConstants.GENERAL_PILE);

    public static ArchetypeID? GetSelectedHero(TournamentV2Player player) => findPile(player, DeckConstants.HERO_PILE).FirstOrDefault();

    public static IReadOnlyList<VantrelUpgradeID> GetHeroUpgrades(TournamentV2Player player) =>
        [.. findPile(player, DeckConstants.HERO_UPGRADE_PILE).Select(static card => new VantrelUpgradeID((Guid)card))];

    private static ArchetypeID[] findPile(TournamentV2Player player, string pile) =>
        player.Decks?.FirstOrDefault(deck => deck.Piles.ContainsKey(pile))?.Piles[pile] ?? [];
}
