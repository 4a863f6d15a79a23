using vantrel.cards.archetypes;
using vrk.core.account;

namespace vantrel.leagues;

/// <summary>When a season begins and ends.</summary>
/// <param name="startTime">In milliseconds since 1970.</param>
public sealed class LeagueDurationData(long startTime, long endTime) : DataComponent
{
    public ZarnTime StartDate => new(startTime);

    public ZarnTime EndDate => new(endTime);

    /// <summary>Whether the player has played for a ladder in this season. Its end brings them nothing for the others.</summary>
    public bool HasPlayer(VantrelLeagues ladder)
    {
        var last = ladder switch
        {
            VantrelLeagues.Constructed => VantrelAttributes.RankedLastPlayedTime,
            VantrelLeagues.Draft => VantrelAttributes.DraftPvPLastPlayedTime,
            VantrelLeagues.Expedition => VantrelAttributes.ExpeditionLastPlayedTime,
            _ => null,
        };
        return last is not null && AccountProvider.Find() is { Initialized: true, Account: var player }
            && player.GetAttribute(last).Value is { } time && time >= StartDate && time <= EndDate;
    }
}
