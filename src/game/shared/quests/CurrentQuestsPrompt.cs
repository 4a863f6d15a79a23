using vantrel.prompts;

namespace vantrel.quests;

/// <summary>Shows the player their quests, and all else that is worth a match today.</summary>
public sealed class CurrentQuestsPrompt() : DismissablePrefabPrompt(nameof(CurrentQuestsPrompt))
{
    /// <summary>They are seen only now: a match may have taken the player from them, or another day have begun meanwhile.</summary>
    public override void Dismiss()
    {
        VantrelDailyQuests.Find().DisplayQuests = false;
        base.Dismiss();
    }
}
