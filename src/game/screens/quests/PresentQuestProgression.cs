using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.quests;

/// <summary>Shows the player on a screen of its own what they have come further with. It ends when they go on.</summary>
public sealed class PresentQuestProgression : Command
{
    public const string QUEST_PROGRESSION_CONTEXT = "QuestProgressionContext";

    protected override IEnumerator execute()
    {
        yield return new CreateContext(QUEST_PROGRESSION_CONTEXT);
        yield return new SceneTransition(VtrScenes.QuestProgression);

        // Something more urgent may have led the player elsewhere.
        while (ContextObjectUtil.HasContextObject(QUEST_PROGRESSION_CONTEXT) && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.QuestProgression)
        {
            yield return null;
        }

        ContextObjectUtil.CleanupContextObject(QUEST_PROGRESSION_CONTEXT, warnIfMissing: false);
    }
}
