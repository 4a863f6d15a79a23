using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.quests;
using vantrel.server.wire;

namespace vantrel.server.matches.aftermath;

/// <summary>A match that is over, as one person has played it.</summary>
/// <param name="Game">Tells what it was played for.</param>
internal sealed record Played(LocalServer Server, Game Game, Account Account, MatchEnded Result)
{
    /// <summary>What the player has done in it.</summary>
    public required Deeds Deeds { get; init; }

    /// <summary>With what both began its last game.</summary>
    public required MatchSetup Setup { get; init; }

    /// <summary>Whether it brings the player anything, as <see cref="FairPlay"/> has decided.</summary>
    public bool Counts { get; init; } = true;

    /// <summary>What is done once all is stored and the player has heard the result.</summary>
    public List<Action> Afterwards { get; } = [];

    public int Seat => Game.Players[0].AccountID == Account.ID ? 0 : 1;

    public bool HasWon => Result.Winner is { } winner && Game.Players[winner].AccountID == Account.ID;

    public bool IsAgainstComputer => Game.Players.Any(static player => !player.IsPerson);

    /// <summary>Keeps attributes of the player's account, and tells their client once they have heard the result.</summary>
    public void Change(params GameAttribute[] attributes)
    {
        Account.Write(attributes);
        Afterwards.Add(() => Server.Registry.Of(Account)?.SendOnceStored(new AccountPropertiesUpdated(Account.ID, attributes)));
    }

    /// <summary>Does what is due <see cref="Afterwards"/>. If some of it fails, that keeps nothing else from happening.</summary>
    public void FollowUp()
    {
        foreach (var action in Afterwards)
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                Server.Journal.Complain(Account.Username, $"misses something that comes after a match: {fault}");
            }
        }
    }
}
