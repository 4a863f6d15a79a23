using vantrel.testing.curious.promises;
using vrk.core.match;

namespace vantrel.testing.curious;

/// <summary>
/// One curious player, or two friends at one server. They take turns: while one does something, the other's game stands still, and catches up
/// afterwards. So what they do is one list of steps.
/// </summary>
internal sealed class Company(int seed, List<CuriousStep> steps, Action<string, string> tell) : IDisposable
{
    private readonly List<(OwnThread Thread, CuriousPlayer Player)> players = [];
    private readonly Random random = new(seed);

    /// <summary>All that was done so far.</summary>
    public List<CuriousStep> Steps => steps;

    /// <summary>The same as it went, for whoever wants to read it.</summary>
    public List<string> Story { get; } = [];

    /// <summary>How their matches have ended, for <see cref="SameResult"/>.</summary>
    public Dictionary<GameID, (string Player, int Result)> Results { get; } = [];

    /// <summary>How often they have pressed something.</summary>
    public int Presses => players.Sum(static one => one.Player.Presses);

    /// <summary>How often each promise had something to check, by its name.</summary>
    public Dictionary<string, int> Checks => players.SelectMany(static one => one.Player.Checks)
        .GroupBy(static one => one.Promise, static one => one.Times).ToDictionary(static one => one.Key, static times => times.Sum());

    /// <summary>Whether somebody has left, or is stuck.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Somebody comes, and is a friend of whoever is there.</summary>
    public void Join(Func<SignedInGame> arrive)
    {
        var (thread, player) = (new OwnThread(), null as CuriousPlayer);
        thread.Do(() => player = new CuriousPlayer(arrive(), seed, isSecond: players.Count > 0, this, tell));
        players.Add((thread, player!));

        if (players is [var host, var guest])
        {
            (host.Player.Friend, guest.Player.Friend) = (guest.Player, host.Player);
            players.ForEach(static one => one.Thread.Do(one.Player.AskFriend));
            players.ForEach(static one => one.Thread.Do(one.Player.WaitForFriend));
        }
    }

    /// <summary>One of them does whatever comes to mind.</summary>
    public void Step() => take(random.Next(players.Count), static player => player.Step());

    public void Do(CuriousStep step) => take(step.IsFriends ? 1 : 0, player => player.Do(step));

    public void Dispose()
    {
        // The first has brought the server.
        for (var i = players.Count - 1; i >= 0; i--)
        {
            players[i].Thread.Do(players[i].Player.Dispose);
            players[i].Thread.Dispose();
        }
    }

    private void take(int turn, Action<CuriousPlayer> deed)
    {
        foreach (var (thread, player) in players.OrderBy(one => one != players[turn]))
        {
            thread.Do(() =>
            {
                player.Hands.Clocks.CatchUp();

                if (player == players[turn].Player)
                {
                    deed(player);
                }
                else
                {
                    player.Hands.FindLine();
                }

                IsOver |= player.Hands.IsOver;
                player.Hands.Clocks.StandStill();
            });
        }
    }
}
