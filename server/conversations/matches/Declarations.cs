/*
 * Passes on a player's unfinished combat choices to the match's table. MatchRequest posts each Do
 * to the match only if GameID is that of the player's present game. Attackers and blockers share
 * Declare and TakeBack, which get the fighter that is declared first and its counterpart second.
 */
using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

// While a player chooses who fights, the other one sees it.

internal sealed class DeclareAttacker : MatchRequest
{
    public required Guid AttackerID { get; init; }

    public required Guid DefenderID { get; init; }

    public override void Do(LiveMatch match, int seat) => match.Table.Declare(seat, AttackerID, DefenderID);
}

internal sealed class ClearAttacker : MatchRequest
{
    public required Guid AttackerID { get; init; }

    /// <summary>
    /// The fighter alone is enough to take a declaration back; whom it was set against isn't
    /// needed.
    /// </summary>
    public override void Do(LiveMatch match, int seat) => match.Table.TakeBack(seat, AttackerID);
}

internal sealed class DeclareDefender : MatchRequest
{
    public required Guid DefenderID { get; init; }

    public required Guid AttackerID { get; init; }

    /// <summary>
    /// The blocker comes first here, the reverse of DeclareAttacker, because it is the one being
    /// declared.
    /// </summary>
    public override void Do(LiveMatch match, int seat) => match.Table.Declare(seat, DefenderID, AttackerID);
}

internal sealed class ClearDefender : MatchRequest
{
    public required Guid DefenderID { get; init; }

    public override void Do(LiveMatch match, int seat) => match.Table.TakeBack(seat, DefenderID);
}

/// <summary>The player doesn't want to fight now after all.</summary>
internal sealed class BacktrackCombatSelection : MatchRequest
{
    public override void Do(LiveMatch match, int seat) => match.Table.GoBack(seat);
}
