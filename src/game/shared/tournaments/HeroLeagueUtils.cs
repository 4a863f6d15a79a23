using vantrel.cards.upgrades;
using vantrel.decks.model;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments;

/// <summary>Finds the hero of a run, and what they have learned. Both are piles of its decks.</summary>
public static class HeroLeagueUtils
{
    /// <summary>Whether there is nothing to play in it.</summary>
    public static bool IsHeroOnlyDeck(SerializableDeck deck) =>
        (deck.Piles.ContainsKey(DeckConstants.HERO_PILE) || deck.Piles.ContainsKey(DeckConstants.HERO_UPGRADE_PILE))
            && !deck.Piles.ContainsKey(DeckConstants.GENERAL_PILE);

    public static ArchetypeID? GetSelectedHero(TournamentV2Player player) => findPile(player, DeckConstants.HERO_PILE).FirstOrDefault();

    public static IReadOnlyList<VantrelUpgradeID> GetHeroUpgrades(TournamentV2Player player) =>
        [.. findPile(player, DeckConstants.HERO_UPGRADE_PILE).Select(static card => new VantrelUpgradeID((Guid)card))];

    /// <summary>Adds the hero of a run to the data of a round that is played with heroes.</summary>
    public static void AddHero(DataComposition data, TournamentV2RoundData? round, TournamentV2Player? player)
    {
        if (round?.RoundFormat == TournamentV2RoundFormats.Hero && player is not null && GetSelectedHero(player) is { } hero)
        {
            data.Add(new IDComponent<ArchetypeID>(hero), new UpgradesData(GetHeroUpgrades(player), []));
        }
    }

    private static ArchetypeID[] findPile(TournamentV2Player player, string pile) =>
        player.Decks?.FirstOrDefault(deck => deck.Piles.ContainsKey(pile))?.Piles[pile] ?? [];
}
