/*
 * Checks how the tournament provider merges the server's messages about a player's runs and their
 * rewards. Messages may overlap, repeat or come in another order, and what counts is the state
 * after the last one. The constructor connects a fake session once the provider has been started;
 * the tests then pass messages to session.Receive and read the result from the provider. The
 * tournament, round and run IDs are shared, so all messages built by player and claim are about
 * the same run.
 */
using vantrel.tournaments;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.switchboard;
using vrk.testing;

namespace vantrel.tests.tournaments;

public sealed class TournamentsV2ProviderTests : IDisposable
{
    private static readonly TournamentID tournament = new(Guid.NewGuid());
    private static readonly TournamentRoundID round = new(Guid.NewGuid());
    private static readonly TournamentEntryID run = new(Guid.NewGuid());

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly TournamentsV2Provider provider;

    public TournamentsV2ProviderTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<FeatureSwitchboard>();
        provider = game.AddService<TournamentsV2Provider>();
        game.RunFrame();
        session.Connect();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The last match of a run brings these in any order, and some twice: P its totals, F its end with the claim, C the claim alone, S all
    /// anew.
    /// </summary>
    [Theory]
    [InlineData("PF", 1)]
    [InlineData("FP", 1)]
    [InlineData("PFF", 1)]
    [InlineData("CPF", 1)]
    [InlineData("PFS", 1)]
    [InlineData("PFR", 0)]
    [InlineData("PFRR", 0)]
    [InlineData("PFSR", 0)]
    public void TheEndOfARun_LeavesOneClaim_UntilItIsTaken(string messages, int claims)
    {
        // The run has to be known as active first, so that the messages below really end it.
        session.Receive(new TournamentV2Joined { TournamentID = tournament, Player = player(isActive: true, wins: 0) });

        foreach (var message in messages)
        {
            // P says that the run is over only where F came first; otherwise it still calls it
            // active, and F has to end it. F always brings 0 wins. R, which the summary leaves
            // out, tells that the reward has been taken.
            session.Receive(message switch
            {
                'P' => new TournamentV2PlayerUpdated { Player = player(isActive: !messages.StartsWith('F'), wins: 7) },
                'F' => new TournamentV2EntryFinished { Player = player(isActive: false, wins: 0), RewardClaim = claim() },
                'C' => new TournamentV2RoundRewardClaim { Claim = claim() },
                'R' => new TournamentV2RoundRewards { TournamentID = tournament, RoundID = round, Player = player(isActive: false, wins: 7) },
                _ => new TournamentV2Status { Entries = [player(isActive: false, wins: 7)], UnclaimedRoundRewards = [claim()] },
            });
        }

        // Claims for the same round count once, so PFF and CPF leave one. R removes it, a second R
        // changes nothing, and after PFS a single R is enough, since S didn't add another.
        Assert.Equal(claims, provider.GetUnclaimedRoundRewards(tournament).Count);
        // The 0 wins of F must not replace the 7 of P, whichever came first.
        Assert.Equal((7, false), (provider.GetEntry(run)!.Wins, provider.GetEntry(run)!.Active));
        Assert.False(provider.IsParticipating(tournament));
    }

    [Fact]
    public void TheNewestRun_IsTheOneThatCounts()
    {
        // The runs come unsorted, and the newest of them, 3, is over. Regardless of activity 3 is
        // therefore the newest, but the current entry is 2, the newest that is still active.
        session.Receive(new TournamentV2Status { Entries = [other(1, isActive: true), other(3, isActive: false), other(2, isActive: true)] });

        Assert.Equal(3, provider.GetEntryID(tournament, requireActive: false)!.RunCount);
        Assert.Equal(2, provider.GetCurrentEntry(tournament)!.RunCount);

        static TournamentV2Player other(int count, bool isActive) =>
            new() { PlayerID = new(Guid.NewGuid()), TournamentID = tournament, RunCount = count, Active = isActive };
    }

    /// <summary>Other tournaments begin and end while the player is busy with theirs.</summary>
    [Fact]
    public void WhoeverHoldsARun_SeesItGoOn_AlsoWhenAllIsToldAnew()
    {
        session.Receive(new TournamentV2Status { Entries = [player(isActive: true, wins: 1)] });
        // Kept across the next message: the provider must update this very object instead of
        // putting a new one in its place, or whoever holds it would go on seeing 1 win and an
        // active run.
        var held = provider.GetEntry(run)!;
        session.Receive(new TournamentV2Status { Entries = [player(isActive: false, wins: 2)] });
        Assert.Equal((2, false), (held.Wins, held.Active));
        // A status tells everything anew, so a run that it doesn't list is gone.
        session.Receive(new TournamentV2Status());
        Assert.Null(provider.GetEntry(run));
    }

    private static TournamentV2Player player(bool isActive, int wins) =>
        new() { PlayerID = run, TournamentID = tournament, Active = isActive, Wins = wins, RunCount = 1 };

    /// <summary>
    /// Creates a new object with the same IDs at each call, so a repeated claim can be recognized
    /// only by its content.
    /// </summary>
    private static RoundRewardClaim claim() => new() { TournamentID = tournament, RoundID = round, PlayerID = run };
}
