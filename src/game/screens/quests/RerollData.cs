namespace vantrel.quests;

/// <summary>Whether a view offers to exchange the quest.</summary>
public sealed class RerollData(bool mayReroll) : DataComponent
{
    public bool MayReroll => mayReroll;

    public override string ToString() => $"{base.ToString()}(May Reroll:{mayReroll})";
}
