using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>A message that says how one of the player's runs stands.</summary>
public interface ITournamentV2PlayerUpdate
{
    TournamentV2Player? PlayerData { get; }
}
