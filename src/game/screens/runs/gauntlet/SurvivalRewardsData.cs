using vantrel.rewards;
using vrk.core.serverData;

namespace vantrel.runs.gauntlet;

/// <summary>What gauntlets bring.</summary>
[LoadedAtSignIn]
public sealed class SurvivalRewardsData : ServerData<SurvivalModeRewards>
{
    /// <summary>The chests, by the number of wins; null as long as nobody has told.</summary>
    public IReadOnlyDictionary<int, ChestRewardStates[]>? Rewards { get; private set; }

    /// <summary>Runs bring more with each star, and one may just have been won or lost.</summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<SurvivalModeOver>(reload);
    }

    protected override void ask() => session.WriteSimpleMessage("SurvivalModeGetRewards");

    protected override void take(SurvivalModeRewards answer)
    {
        Rewards = answer.Rewards;

        if (Finder.TryFind(out GameModeProvider? runs))
        {
            runs.ShowRounds();
        }
    }

    protected override void forget() => Rewards = null;
}
