using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>An offer that has its own place among others.</summary>
public interface ISpecialRewards : IHasRewards
{
    /// <summary>Low ones are shown first.</summary>
    int PresentationOrder { get; }

    /// <summary>Whether another screen has shown what it brings, so that the screen of rewards passes it over.</summary>
    bool IsShownElsewhere => false;
}
