using vantrel.rewards;

namespace vantrel.runs;

/// <summary>Names the pictures of chests that nobody owns yet.</summary>
public static class ChestLook
{
    public static string Of(ChestRewardStates chest) => chest switch
    {
        ChestRewardStates.Silver => "chest/none/closed",
        ChestRewardStates.Gold => "chest/time/closed",
        ChestRewardStates.Diamond => "chest/primal/closed",
        _ => "chest/fire/closed",
    };
}
