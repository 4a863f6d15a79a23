using vantrel.server.matches.decisions;
using vantrel.server.matches.telling;

namespace vantrel.server.matches.live;

/// <summary>
/// The attacks and blocks that players have begun to choose. Others see them at once, though they can still be taken back: the other player, and
/// whoever watches.
/// </summary>
internal sealed class Declarations(IReadOnlyList<Seat?> seats)
{
    /// <summary>Shows the others what a player is about to do with a unit, in place of what they showed of it before.</summary>
    /// <param name="player">Who does it.</param>
    /// <param name="move">To attack, or to block one attacker.</param>
    /// <param name="opponent">Whom the unit attacks or blocks.</param>
    public void Show(Seat player, Move move, Entity opponent)
    {
        TakeBack(player, player.Declared.Where(one => one.Source == move.Source));
        player.Declared.Add(move);

        foreach (var telling in watching(player))
        {
            if (move.Act == Act.Attack)
            {
                telling.Combat.Attack(move.Source, opponent);
            }
            else
            {
                telling.Combat.Block(move.Source, opponent);
            }
        }
    }

    public void TakeBack(Seat player, IEnumerable<Move> moves)
    {
        foreach (var move in moves.ToArray())
        {
            player.Declared.Remove(move);

            foreach (var telling in watching(player))
            {
                telling.Combat.Clear(move);
            }
        }
    }

    /// <summary>The player's own client shows it by itself.</summary>
    private IEnumerable<Telling> watching(Seat player) =>
        [.. seats[1 - player.Number]?.AllTellings ?? [], .. player.Watchers.Select(static watcher => watcher.Telling)];
}
