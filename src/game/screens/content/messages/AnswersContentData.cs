namespace vantrel.content.messages;

/// <summary>Whatever else the server answers from its content, such as prizes, quests or tournaments. It comes after the texts for it.</summary>
public sealed class AnswersContentData : ContentData
{
    /// <summary>It shows what it has of them, such as the quests as they were.</summary>
    public override bool TakesTheScreen => true;

    public override Command CreateUpdate() => new UpdateAnswersCommand();
}
