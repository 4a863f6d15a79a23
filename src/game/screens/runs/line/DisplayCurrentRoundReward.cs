/*
 * Drives the chest animators from the number of rounds won. Each update of the model clears them
 * and starts display() anew, which plays the step from the previous win first if a celebration is
 * due. Whether it is due stands in the EventStateDisplay of the context, and is only reset when
 * display() reaches its end.
 */
using System.Collections;
using vantrel.context;
using vantrel.rewards;
using vrk.engine.animation;

namespace vantrel.runs.line;

/// <summary>Shows the chests that a run brings if it ends now. After a win the player sees how they get better.</summary>
public sealed class DisplayCurrentRoundReward : VersionedSubscriber<RoundListData>
{
    private const string ANIM_TRIGGER_RESET = "reset";

    /// <summary>
    /// show() looks chests up here without a check, so a state that has no entry throws.
    /// </summary>
    private static readonly Dictionary<ChestRewardStates, string> parameters = new()
    {
        [ChestRewardStates.Wood] = "WoodUpgrade",
        [ChestRewardStates.Bronze] = "BronzeUpgrade",
        [ChestRewardStates.Silver] = "SilverUpgrade",
        [ChestRewardStates.Gold] = "GoldUpgrade",
        [ChestRewardStates.Diamond] = "DiamondUpgrade",
        [ChestRewardStates.Forge] = "BonusUpgrade",
        [ChestRewardStates.Gauntlet] = "BonusUpgrade",
    };

    /// <summary>One for each chest, the best one first.</summary>
    [Authored]
    private Animator[] chestAnimators = [];

    [Authored]
    private float celebrationDelaySecs = 2;

    protected override void dirtyUpdate()
    {
        // A display that is still waiting has read its number of wins already, and would show
        // outdated chests over the new ones.
        StopTasks();
        Array.ForEach(chestAnimators, clear);
        StartTask(display());
    }

    private static void clear(Animator chest)
    {
        foreach (var parameter in parameters.Values.Where(chest.HasParameter))
        {
            chest.SetBool(parameter, false);
        }

        if (chest.HasParameter(ANIM_TRIGGER_RESET))
        {
            chest.SetTrigger(ANIM_TRIGGER_RESET);
        }
    }

    private IEnumerator display()
    {
        yield return null;
        var celebration = ContextObjectUtil.GetContextObjectByComponent<EventStateDisplay>(GoToEvents.ContextName);
        var wins = Model!.GetCurrentNumCompletedRounds();

        if (celebration is { PerformEventCelebration: true } && wins > 0)
        {
            // After the third win, this shows the chests for two wins; those for three follow
            // after the delay.
            show(Model.GetChestRewardsForNumWonRounds(wins - 1));
            yield return new Wait(celebrationDelaySecs);
        }

        // The start of the range below is capped, as more chests than animators would put it past
        // the end of the array and throw.
        var chests = Model.GetChestRewardsForNumWonRounds(wins);

        // Two small ones can have become a large one.
        Array.ForEach(chestAnimators[Math.Min(chests.Count, chestAnimators.Length)..], clear);
        show(chests);

        if (celebration is not null)
        {
            celebration.PerformEventCelebration = false;
        }
    }

    private void show(ReadOnlyVersionedList<ChestRewardStates> chests)
    {
        for (var i = 0; i < Math.Min(chests.Count, chestAnimators.Length); i++)
        {
            chestAnimators[i].SetBool(parameters[chests[i]], true);
        }
    }
}
