using System.Collections;
using vantrel.analytics;
using vantrel.cards;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.campaigns.nights;

/// <summary>Asks players about the night that has just opened, once they are there. It is over at once if there is none.</summary>
public sealed class PresentNight : Command
{
    protected override IEnumerator execute()
    {
        if (Finder.TryFind(out HandleChapterBattleData? nights)
            && nights is { Initialized: true, PresentNodeOnLogin: true }
            && nights.GetDataForPrompt(intro: true) is { } night)
        {
            yield return new DisplayChapterBattleIntroPrompt(night, VantrelModalScope.Session);
        }
    }
}

/// <summary>Tells over the board what has come of a night that was won, and that the player has put off one that was lost.</summary>
public sealed class EndNight(CurrentMatch match) : Command
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    protected override IEnumerator execute()
    {
        if (match.Mode != GameModes.ChapterBattle || match.IsObserving || SessionProvider.Find() is not { Initialized: true } session)
        {
            yield break;
        }

        session.WriteSimpleMessage("EndChapterBattleMode");
        var nights = Finder.FindOrThrow<HandleChapterBattleData>();

        if (!match.DidLocalPlayerWin())
        {
            if (PlayChapterBattleContext.Find() is null)
            {
                AnalyticsManager.LogAnalyticsMessage(new AnalyticsChapterBattleLaterSelected("DefeatPrompt"));
                session.WriteSimpleMessage("ShowChapterBattleLater");
            }

            yield break;
        }

        var known = nights.Version;
        nights.Refresh();
        yield return new While(() => nights.Version == known && session.Initialized).InterruptAfter(patience);

        if (match.ChapterBattleNodeID is { } id && nights.GetDataForPrompt(intro: false, id) is { } night)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, new ChapterBattleOutroPrompt(night));
        }
    }
}

/// <summary>Leads back to the chapter from which the player has come, or home.</summary>
public sealed class ReturnToNights : Command
{
    protected override IEnumerator execute()
    {
        yield return PlayChapterBattleContext.Find() is not null ? new SceneTransition(VtrScenes.PlayChapterBattle) : new GoToLanding();
    }
}
