using vantrel.rewards.nodes;

namespace vantrel.rewards;

/// <summary>Stands on the template of a reward, and opens it.</summary>
public interface IRewardOpener
{
    /// <summary>Is given what it stands for, before anything of it is seen.</summary>
    void Show(RewardNode node);

    /// <summary>Once; whoever asks again is not heard.</summary>
    void BeginOpening();
}
