using vantrel.cards.upgrades;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.tournaments.heroes;

/// <summary>What is shown of a hero and of the round in which they play.</summary>
internal static class HeroData
{
    /// <summary>Null if nobody knows the card.</summary>
    public static ArchetypeComponent? Find(ArchetypeID id)
    {
        if (Archetypes.Find().TryGetArchetype(id, out var hero))
        {
            return hero;
        }

        Log.Error($"Unable to find selected hero archetype {id}");
        return null;
    }

    /// <returns>Null if the run has no hero.</returns>
    public static DataComposition? Make(TournamentV2RoundData round, TournamentV2Player player)
    {
        var data = new DataComposition(new TournamentRoundData(round), new TournamentLeagueData(round, player));
        HeroLeagueUtils.AddHero(data, round, player);
        return data.TryGetOne<IDComponent<ArchetypeID>>() is null ? null : data;
    }
}
