using vantrel.prompts;

namespace vantrel.quests;

/// <summary>Shows the player their quests, and all else that is worth a match today.</summary>
public sealed class CurrentQuestsPrompt() : DismissablePrefabPrompt(nameof(CurrentQuestsPrompt));
