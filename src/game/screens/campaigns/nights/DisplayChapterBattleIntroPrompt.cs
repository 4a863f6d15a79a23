using System.Collections;
using vantrel.analytics;
using vantrel.campaigns.nights.messages;
using vantrel.navigation;
using vantrel.notices;
using vantrel.prompts;

namespace vantrel.campaigns.nights;

/// <summary>Asks the player whether they want to play a night, and leads them into it.</summary>
public sealed class DisplayChapterBattleIntroPrompt(DataComposition night, VantrelModalScope scope) : Command
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    protected override IEnumerator execute()
    {
        var (screen, prompt) = (VtrScenesUtil.GetCurrentVtrScene(), new ChapterBattleIntroPrompt(night));
        AnalyticsManager.LogSceneChangeMessage("ChapterBattleIntroPrompt");
        yield return new DisplayVantrelPrompt(scope, prompt);
        var session = SessionProvider.Find();

        if (!prompt.ShouldBeginBattle)
        {
            // Whoever has chosen it on its own screen finds it there again. Whoever was led away meanwhile, as into a match, has put nothing off.
            if (!night.Has<ChapterBattleNodeIndexData>() && session.Initialized && VtrScenesUtil.IsStayingAt(screen))
            {
                AnalyticsManager.LogAnalyticsMessage(new AnalyticsChapterBattleLaterSelected("IntroPrompt"));
                session.WriteSimpleMessage("ShowChapterBattleLater");
            }

            yield break;
        }

        var node = night.GetOne<ChapterBattleNodeData>();
        PlayChapterBattleContext.Find()?.SetNodeToPlayIndex(node);
        var start = new WriteToSessionAndAwaitResponse<ConfirmChapterBattleModeStart>(session, new StartChapterBattleMode());
        yield return start.InterruptAfter(patience);

        if (start.Response is not null)
        {
            CommandUtil.Execute(new PlayChapterBattleGame(node.ChapterID!, node.NodeID));
        }
        else if (session.Initialized)
        {
            Toaster.Refuse("night.failed");
        }
    }
}
