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
        // A match that took the player from there has left it.
        ContextObjectUtil.CleanupContextObject(QUEST_PROGRESSION_CONTEXT, warnIfMissing: false);
        yield return new CreateContext(QUEST_PROGRESSION_CONTEXT);
        var visit = new VisitScreen(VtrScenes.QuestProgression, static () => !ContextObjectUtil.HasContextObject(QUEST_PROGRESSION_CONTEXT));
        yield return visit;
        WasLeft = visit.WasLeft;
        ContextObjectUtil.CleanupContextObject(QUEST_PROGRESSION_CONTEXT, warnIfMissing: false);
    }
}
