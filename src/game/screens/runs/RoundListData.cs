/*
 * Turns what an EventState knows of its opponents and rewards into a line that screens can show.
 * EventState.ShowRounds calls Show, which rebuilds the whole line; the other members only read it.
 * Wins and losses aren't stored but counted from the states of the rounds, and the number of wins
 * then serves as the index of the rewards owed now.
 */
using System.Collections.Frozen;
using vantrel.campaigns.nodes;
using vantrel.data;
using vantrel.rewards;
using vantrel.tournaments;
using vrk.core.collection;

namespace vantrel.runs;

/// <summary>
/// The line of opponents of a run, and what it brings. With so many wins the player is owed what lies at the place of that number, or behind
/// the last one.
/// </summary>
public sealed class RoundListData : VersionedDataComponent
{
    /// <summary>
    /// Stands in wherever a run has no chests, so readers needn't check for null.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, ChestRewardStates[]> NoChests = FrozenDictionary<int, ChestRewardStates[]>.Empty;

    /// <summary>Each with its <see cref="RoundData"/>, and the opponent's name and picture.</summary>
    public VersionedList<DataComposition> Rounds { get; } = new();

    public VersionedList<ChestRewardStates> FinalRoundChestRewards { get; } = new();

    public VersionedList<RewardDefinition> FinalRoundNonChestRewards { get; } = new();

    /// <summary>
    /// Adds the lists' versions, so a change made directly to one of them shows here without
    /// markDirty.
    /// </summary>
    public override ulong Version => base.Version + Rounds.Version + FinalRoundChestRewards.Version + FinalRoundNonChestRewards.Version;

    /// <summary>Who is next; null if nobody is.</summary>
    public DataComposition? Current => Rounds.FirstOrDefault(static round => round.GetOne<RoundData>().RoundState == OpponentStatus.Available);

    /// <summary>Whoever ends a won run; null as long as somebody is left. Those to whom the player has lost stand behind the line once more.</summary>
    public DataComposition? LastBeaten =>
        Rounds.LastOrDefault(static round => !round.GetOne<RoundData>().IsLoss) is { } last
            && last.GetOne<RoundData>().RoundState == OpponentStatus.Complete ? last : null;

    /// <summary>How the run stands, such as "3 wins, 1 loss".</summary>
    public string Record => TournamentWords.Record(GetCurrentNumCompletedRounds(), GetCurrentNumLostRounds());

    public int GetCurrentNumCompletedRounds() => count(OpponentStatus.Complete);

    /// <summary>
    /// Counts entries, not different opponents: whoever has beaten the player twice stands behind
    /// the line twice.
    /// </summary>
    public int GetCurrentNumLostRounds() => count(OpponentStatus.Lost);

    /// <summary>
    /// With 3 rounds in the line, 0 to 2 wins read the round at that index, and 3 or more read the
    /// final rewards.
    /// </summary>
    public ReadOnlyVersionedList<ChestRewardStates> GetChestRewardsForNumWonRounds(int wins) =>
        wins < Rounds.Count ? Rounds[wins].GetOne<RoundData>().ChestRewards.AsReadOnly : FinalRoundChestRewards.AsReadOnly;

    public ReadOnlyVersionedList<RewardDefinition> GetNonChestRewardsForNumWonRounds(int wins) =>
        wins < Rounds.Count ? Rounds[wins].GetOne<RoundData>().NonChestRewards.AsReadOnly : FinalRoundNonChestRewards.AsReadOnly;

    public ReadOnlyVersionedList<ChestRewardStates> GetCurrentChestRewards() => GetChestRewardsForNumWonRounds(GetCurrentNumCompletedRounds());

    public ReadOnlyVersionedList<RewardDefinition> GetCurrentNonChestRewards() => GetNonChestRewardsForNumWonRounds(GetCurrentNumCompletedRounds());

    /// <summary>
    /// A composition without RoundData is printed as such, whereas the counting methods expect each
    /// one to have it.
    /// </summary>
    public override string ToString() => base.ToString()
        + string.Concat(Rounds.Select(static round => round.TryGetOne<RoundData>() is { } data
            ? $"\n  - RoundData:{data.RoundState}"
            : "\n     - No RoundData Found"));

    /// <summary>Builds the line anew from what the server has told of the run.</summary>
    internal void Show(EventState run)
    {
        var (chests, others) = (run.ChestRewards, run.NonChestRewards);
        // Without a run there are no opponents, and the line becomes empty.
        var opponents = run.Opponents?.OpponentStatuses ?? FrozenDictionary<int, OpponentDisplayData>.Empty;
        var rounds = new List<DataComposition>();
        var before = null as RoundData;

        // Sorted by place, since both the index in the list and the neighbour in "before" depend
        // on that order.
        foreach (var (place, opponent) in opponents.OrderBy(static one => one.Key))
        {
            var round = new RoundData
            {
                RoundNumber = opponent.RoundNumber,
                RoundState = opponent.Status,
                IsBossRound = run.BossRounds.Contains(opponent.RoundNumber),
                IsMiniBossRound = run.MiniBossRounds.Contains(opponent.RoundNumber),
                LossCount = opponent.LossCount,
            };

            if (opponent.Status == OpponentStatus.Complete)
            {
                round.LastWonRound = true;

                // Takes the mark from the direct neighbour only. For Complete, Complete, Available
                // the first gets it and loses it to the second, which keeps it.
                if (before is not null)
                {
                    before.LastWonRound = false;
                }
            }

            // Expects keys from 0 without gaps. With chests for 0 to 3 wins, place 5 takes those
            // of 3; with no chests at all the key is -1, which finds nothing and gives an empty
            // list.
            round.ChestRewards.AddRange(chests.GetValueOrDefault(Math.Min(place, chests.Count - 1), []));
            round.NonChestRewards.AddRange(others?.GetValueOrDefault(Math.Min(place, others.Count - 1)) ?? []);
            rounds.Add(new DataComposition(round, new BasicName(opponent.Name?.DisplayText), new BasicImage(opponent.Image), new EventRank(run.Mode)));
            before = round;
        }

        // The highest key holds what a run brings when its wins reach past the end of the line.
        FinalRoundChestRewards.Set(chests.GetValueOrDefault(chests.Count - 1, []));
        FinalRoundNonChestRewards.Set(others?.GetValueOrDefault(others.Count - 1) ?? []);

        for (var i = 0; i < rounds.Count; i++)
        {
            // The round at index i holds what i wins bring, so "after" is what i + 1 wins bring.
            // Past the last key both are the same.
            var (round, after) = (rounds[i].GetOne<RoundData>(), chests.GetValueOrDefault(Math.Min(i + 1, chests.Count - 1), []));
            // Except compares kinds, not numbers: going from one chest to two of the same kind
            // leaves nothing new, best gives null for that, and the best of all chests steps in.
            // Wood ranks below every other kind, whatever its enum value.
            round.Upgrade = best(after.Except(round.ChestRewards)) ?? best(after);
            // Here numbers count: from one chest to two of a kind, one is left over and becomes
            // the added chest.
            round.AddedChest = best(added(round.ChestRewards, after));
        }

        // The new line replaces the old one only now, when each round has its rewards and its
        // look.
        Rounds.Set(rounds);
        markDirty();
    }

    /// <summary>
    /// Takes away one equal chest for each that was there before. From A, A, B after and A, B
    /// before, one A is left; a chest that is gone afterwards changes nothing.
    /// </summary>
    private static List<ChestRewardStates> added(IEnumerable<ChestRewardStates> before, IEnumerable<ChestRewardStates> after)
    {
        List<ChestRewardStates> left = [.. after];

        foreach (var chest in before)
        {
            left.Remove(chest);
        }

        return left;
    }

    /// <returns>Null if there are none.</returns>
    private static ChestRewardStates? best(IEnumerable<ChestRewardStates> chests) =>
        chests.Select(static chest => (ChestRewardStates?)chest).MaxBy(static chest => chest == ChestRewardStates.Wood ? -1 : (int)chest!);

    private int count(OpponentStatus state) => Rounds.Count(round => round.GetOne<RoundData>().RoundState == state);
}
