namespace vantrel.rewards;

/// <summary>What a chest is made of, and so how much is in it. The one of wood is the least.</summary>
public enum ChestRewardStates
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Diamond = 3,
    Forge = 4,
    Gauntlet = 5,
    Wood = 6,
}
