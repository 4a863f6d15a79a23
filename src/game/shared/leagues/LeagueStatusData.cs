/*
 * Carries a tier together with the standing and the ladder that it belongs to. The constructor for
 * a match begins with the placement tier and replaces it if the player's attributes name a known
 * one; Status stays a fresh LeagueInfo there.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.leagues;

/// <summary>A standing for views.</summary>
public sealed class LeagueStatusData(LeagueTier tier, LeagueInfo status, VantrelLeagues league) : DataComponent
{
    /// <summary>Of somebody in a match, on the ladder for which it is played. Who has no rank there is in placement.</summary>
    public LeagueStatusData(ReadOnlyAttributes player, GameModes mode)
        : this(LeagueTier.Default, new LeagueInfo(), mode switch
        {
            GameModes.Expedition => VantrelLeagues.Expedition,
            GameModes.Draft => VantrelLeagues.Draft,
            _ => VantrelLeagues.Constructed,
        })
    {
        // Other modes give null names, so their tier stays in placement although League says
        // Constructed.
        var (name, step) = mode switch
        {
            GameModes.Ranked => (VantrelAttributes.ConstructedLastLeagueSeasonLeague, VantrelAttributes.ConstructedLastLeagueSeasonTier),
            GameModes.Expedition => (VantrelAttributes.ExpeditionLastLeagueSeasonLeague, VantrelAttributes.ExpeditionLastLeagueSeasonTier),
            GameModes.Draft => (VantrelAttributes.DraftLastLeagueSeasonLeague, VantrelAttributes.DraftLastLeagueSeasonTier),
            _ => default,
        };

        if (name is not null && player.GetAttribute(name).Value is { Length: > 0 } known)
        {
            // "Silver" with 2 becomes "Silver2", which Parse splits again; without a positive
            // number the name goes in alone. A name that Parse rejects leaves the tier as it was.
            Tier = LeagueTier.Parse(player.GetAttribute(step).Value is > 0 and var number ? $"{known}{number}" : known, 0) ?? Tier;
        }
    }

    public LeagueTier Tier { get; set; } = tier;

    public LeagueInfo Status => status;

    public VantrelLeagues League => league;

    /// <summary>
    /// Takes the Tier property, which may have been set since construction; the copy shares the
    /// same LeagueInfo.
    /// </summary>
    public override DataComponent Clone() => new LeagueStatusData(Tier, status, league);
}
