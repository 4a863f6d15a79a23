using vantrel.rewards;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.serverData;

namespace vantrel.runs.draft;

/// <summary>What the runs cost and bring for which players pick cards.</summary>
[LoadedAtSignIn]
public sealed class DraftManifest : ServerData<DraftModesManifest>
{
    private DraftModesManifest? manifest;

    public IReadOnlyDictionary<int, ChestRewardStates[]> GetChestRewardsForMode(DraftModes mode) =>
        manifest?.RewardsByMode?.GetValueOrDefault(mode) ?? RoundListData.NoChests;

    public IReadOnlyDictionary<int, RewardDefinition[]> GetNonChestRewardsForMode(DraftModes mode) =>
        manifest?.ModeNonChestRewards?.GetValueOrDefault(mode) ?? [];

    /// <summary>What is bought to play it once. Only modes that the server lists have one.</summary>
    public ArchetypeID GetProductForMode(DraftModes mode) => manifest!.ProductByMode![mode];

    /// <summary>Runs bring more with each star, and one may just have been won or lost.</summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<VantrelDraftEnded>(reload);
    }

    protected override void ask() => session.WriteSimpleMessage("GetDraftManifest");

    protected override void take(DraftModesManifest answer)
    {
        manifest = answer;

        if (Finder.TryFind(out GameModeProvider? runs))
        {
            runs.ShowRounds();
        }
    }

    protected override void forget() => manifest = null;
}
