using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Hands the offer that is shown to the screen of rewards.</summary>
public sealed class RewardsContainerContext : DataComponent
{
    /// <summary>Null until there is one.</summary>
    public IHasRewards? iCanHasRewards { get; set; }
}
