using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.quests;

/// <summary>Shows the player on a screen of its own what they have come further with. It ends when they go on.</summary>
public sealed class PresentQuestProgression : Command
{
    public const string QUEST_PROGRESSION_CONTEXT = "QuestProgressionContext";

    /// <summary>Something more urgent has led the player elsewhere.</summary>
    public bool WasLeft { get; private set; }

    protected override IEnumerator execute()
    {
        yield return new CreateContext(QUEST_PROGRESSION_CONTEXT);
        yield return new SceneTransition(VtrScenes.QuestProgression);
        var hasArrived = VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.QuestProgression;

        while (ContextObjectUtil.HasContextObject(QUEST_PROGRESSION_CONTEXT) && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.QuestProgression)
        {
            yield return null;
        }

        WasLeft = hasArrived && ContextObjectUtil.HasContextObject(QUEST_PROGRESSION_CONTEXT);
        ContextObjectUtil.CleanupContextObject(QUEST_PROGRESSION_CONTEXT, warnIfMissing: false);
    }
}
