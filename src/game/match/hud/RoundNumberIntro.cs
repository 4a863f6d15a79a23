using System.Collections;
using vantrel.animation;
using vantrel.context;
using vantrel.match.state;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Says which game of the match begins, if it has several, and is gone after that.</summary>
public sealed class RoundNumberIntro : Component
{
    /// <summary>There as long as the number is to be read.</summary>
    public const string CONTEXT = "PlaymatRoundIntroContext";

    [Authored]
    private Text label = null!;

    [Authored]
    private string mutliGameToken = "playmat.roundIntro.multiGame";

    /// <summary>How long it stays after its animation, in seconds.</summary>
    [Authored]
    private float destroyDelay = 3;

    private bool hasContext;

    protected override void OnStarted()
    {
        ContextObjectUtil.CreateContextObject(CONTEXT);
        hasContext = true;
        StartTask(introduce());
    }

    protected override void OnDestroyed()
    {
        if (hasContext)
        {
            ContextObjectUtil.CleanupContextObject(CONTEXT, warnIfMissing: false);
        }
    }

    private IEnumerator introduce()
    {
        CurrentMatch? match;

        while (!Finder.TryFind(out match) || match.GameState is null || !AnimationMatchData.Find().Initialized)
        {
            yield return null;
        }

        if (match.MultigameMatch)
        {
            label.Value = L.LT(mutliGameToken, match.GameNumber);
            yield return new PlayContextualBlockingAnimations(CONTEXT, PlayContextualBlockingAnimations.DEFAULT_TIMEOUT);
            yield return Pause.Seconds(destroyDelay);
        }

        Object.Destroy();
    }
}
