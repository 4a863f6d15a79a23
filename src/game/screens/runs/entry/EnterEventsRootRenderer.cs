using vantrel.cards;
using vantrel.data;
using vantrel.matchmaking;

namespace vantrel.runs.entry;

/// <summary>Finds out what the player can win in a run that they are about to enter.</summary>
public sealed class EnterEventsRootRenderer : VersionedSubscriber<GameModeData>
{
    protected override void dirtyUpdate()
    {
        var entry = Model!.GetOne<EnterEventsData>();
        var run = GameModeProvider.Find().GetStateForMode(Model.Mode);
        entry.ChestRewards.Set(run?.ChestRewards.GetValueOrDefault(run.ChestRewards.Count - 1, []) ?? []);
        entry.NonChestRewards.Set(run?.NonChestRewards?.GetValueOrDefault(run.NonChestRewards.Count - 1) ?? []);
        entry.QueueType = Model.Mode == GameModes.Draft ? QueueName.VantrelOneVsOne : QueueName.VantrelSinglePlayer;
    }
}
