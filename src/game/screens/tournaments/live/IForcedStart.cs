using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Tells that a match begins now, wherever the player is.</summary>
public interface IForcedStart
{
    GameID? GameID { get; }
}
