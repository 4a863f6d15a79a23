using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;

namespace vantrel.server.matches.live;

/// <summary>Decides for the seats that the computer has.</summary>
/// <param name="isShow">Whether it has both, for whoever wants to watch.</param>
internal sealed class ComputerSeats(LocalServer server, Table table, IReadOnlyList<Seat?> seats, Watchers watchers, IPlayer computer, bool isShow, ulong seed)
{
    private Dice dice = new(seed);
    private DateTimeOffset nextMove;

    public bool IsShow => isShow;

    /// <summary>When it goes on in a match that people watch; null for one that it doesn't play alone.</summary>
    public DateTimeOffset? NextMove => isShow && watchers.Any ? nextMove : null;

    /// <param name="byChance">What has failed once would fail again.</param>
    /// <returns>Whether there was anything to decide.</returns>
    public bool Decide(bool byChance)
    {
        for (var seat = 0; seat < 2; seat++)
        {
            if ((seats[seat] is null || isShow) && table.Match.DecisionOf(seat) is { } decision)
            {
                if (isShow && !tryShowNext())
                {
                    return false;
                }

                var since = TimeProvider.System.GetTimestamp();
                var answer = byChance ? Chance.Answer(decision, ref dice) : computer.Decide(table.Match, decision);
                server.Matches.NoteThought(TimeProvider.System.GetElapsedTime(since));
                table.Decide(seat, answer);
                return true;
            }
        }

        return false;
    }

    /// <summary>People see what happens one after the other. Nothing does while nobody watches.</summary>
    private bool tryShowNext()
    {
        var now = server.Time.GetUtcNow();

        if (!watchers.Any || now < nextMove)
        {
            return false;
        }

        nextMove = now + TimeSpan.FromMilliseconds(Random.Shared.Next(1200, 3000));
        return true;
    }
}
