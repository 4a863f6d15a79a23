/*
 * Turns the mutable LoginReward message into records that views can hold on to. Absent parts stay
 * null, and the schedule's name is resolved to its display text at the time of conversion.
 */
using vrk.core.collection;

namespace vrk.core.loginRewards;

/// <summary>What the server has last told of the rewards for signing in.</summary>
public sealed record LoginRewardModel(
    int RolledOver,
    RewardDefinition? MaybeReward,
    LoginRewardSchedule? Schedule,
    LoginRewardProgressOnSchedule? Progress,
    string? ScheduleName,
    string? ScheduleType,
    ZarnTime Timestamp)
{
    /// <summary>
    /// The lists are copied, so later changes to the message's lists don't show up here; the
    /// rewards in them are shared.
    /// </summary>
    public static LoginRewardModel Of(LoginReward message) => new(
        message.RolledOver,
        message.MaybeReward,
        message.Schedule is { } schedule ? new LoginRewardSchedule([.. schedule.Rewards]) : null,
        message.Progress is { } progress ? new LoginRewardProgressOnSchedule(progress.PeriodsGotReward, [.. progress.PeriodsSkippedReward]) : null,
        message.ScheduleName?.DisplayText,
        message.ScheduleType,
        message.Timestamp);
}

/// <param name="Rewards">One for each period.</param>
public sealed record LoginRewardSchedule(IReadOnlyList<RewardDefinition> Rewards);

/// <summary>
/// Record equality compares the list by reference, not by its contents.
/// </summary>
public sealed record LoginRewardProgressOnSchedule(int PeriodsGotReward, IReadOnlyList<int> PeriodsSkippedReward);
