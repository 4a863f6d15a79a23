namespace vantrel.quests.messages;

/// <summary>A quest was exchanged. Which ones there are now comes with the account.</summary>
public sealed class QuestRerolled : NetworkMessageEvent;
