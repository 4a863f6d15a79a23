namespace vantrel.quests;

/// <summary>Whether the last match has finished the quest.</summary>
public sealed class QuestDeltaData(bool completed) : DataComponent
{
    public bool Completed => completed;

    public override string ToString() => $"{base.ToString()}(Completed:{completed})";
}
