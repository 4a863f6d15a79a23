using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.campaigns.nights;

/// <summary>The chapter of nights that the player has opened, and what they have played of it.</summary>
public sealed class PlayChapterBattleContext(ChapterBattleChapterData chapter) : DataComponent
{
    public ChapterBattleChapterData ChapterBattle => chapter;

    /// <summary>Null if they have played nothing yet.</summary>
    public ChapterBattleNodeData? NodeToPlay { get; private set; }

    public static PlayChapterBattleContext? Find() =>
        ContextObjectUtil.GetContextObjectByComponent<PlayChapterBattleContext>(CreatePlayChapterBattleContext.ContextName);

    public void SetNodeToPlayIndex(ChapterBattleNodeData node) => NodeToPlay = node;
}

/// <summary>Keeps in mind which chapter of nights the player has opened, until they leave it.</summary>
public sealed class CreatePlayChapterBattleContext(ChapterBattleChapterData chapter) : Command
{
    public const string ContextName = "PlayChapterBattleContext";

    protected override IEnumerator execute()
    {
        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add(new PlayChapterBattleContext(chapter));

        while (VtrScenesUtil.GetCurrentVtrScene() is var scene
            && (VtrScenesUtil.ComesWithMatches(scene) || scene is VtrScenes.ChapterBattleSelect or VtrScenes.PlayChapterBattle))
        {
            yield return null;
        }

        // Another chapter may have taken its place.
        ContextObjectUtil.CleanupContextObject(ContextName, context);
    }
}
