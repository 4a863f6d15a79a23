using System.Collections;
using vantrel.achievements;
using vantrel.context;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.achievements.messages;
using vrk.core.collection;
using vrk.core.errors;
using vrk.core.notifications;

namespace vantrel.rewards;

/// <summary>
/// Shows the player what they have won, one offer after the other, on the screen of rewards. The way on from there is for whoever asked, unless it was
/// interrupted: then the player has gone elsewhere, or is shown something else, and sees the rest once they are home.
/// </summary>
public sealed class PresentRewardsToPlayer(IEnumerable<IHasRewards>? offers) : InterruptableScreenFlowCommand, IFailable
{
    public const string ContextName = "GoToRewardsContext";

    /// <summary>How long another presentation can take, in seconds.</summary>
    public const float Timeout = 10;

    private static readonly ErrorInfo ErrorInfo_NoRewardsToShow = new() { Code = 1, Exception = new InvalidOperationException("No rewards to show") };

    private readonly IHasRewards[]? offers = offers?.ToArray();

    /// <summary>Only whoever has made it takes it away.</summary>
    private DataComposition? context;

    public PresentRewardsToPlayer(IHasRewards offer)
        : this([offer])
    {
    }

    public ErrorInfo Status => offers is not { Length: > 0 } ? ErrorInfo_NoRewardsToShow : ErrorInfo.NONE;

    protected override IEnumerator innerExecute()
    {
        if (offers is not { Length: > 0 })
        {
            Log.Error(offers is null ? "Not presenting null offers." : "Not presenting 0 offers.");
            yield break;
        }

        if (ContextObjectUtil.HasContextObject(ContextName))
        {
            yield return new While(static () => ContextObjectUtil.HasContextObject(ContextName)).InterruptAfter(Timeout);

            if (ContextObjectUtil.HasContextObject(ContextName))
            {
                Interrupt();
                Log.Error($"PresentRewardsToPlayer waited more than {Timeout} seconds for another reward presentation to command to finish.");
                yield break;
            }
        }

        var notifications = Notifications.Find();
        var presentable = offers.Where(static offer => offer.HasNormalPresentableRewards()).OrderBy(getSortValueForType).ToArray();

        foreach (var offer in offers.Except(presentable))
        {
            // Whoever has missed its notice, because the line broke, gets it now.
            if (offer is AchievementCompleted { Achievement.AchievementID: var reached } && offer.Rewards is { Count: > 0 })
            {
                CommandUtil.Execute(new ToastAchievement(reached));
            }

            notifications.Acknowledge(offer);
        }

        if (presentable.Length == 0)
        {
            yield break;
        }

        var other = new WaitForOtherTransition();
        yield return other;

        if (other.IsInMatch)
        {
            Interrupt();
            yield break;
        }

        var (state, container) = (new PlayerAcknowledgementState(), new RewardsContainerContext());
        context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add(state, container);

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Rewards)
        {
            yield return new SceneTransition(VtrScenes.Rewards);

            if (VisitScreen.IsMissing(VtrScenes.Rewards))
            {
                removeContext();
                yield break;
            }
        }

        Finder.TryFind(out ToastRewardForOpening? toasts);

        foreach (var offer in presentable)
        {
            container.iCanHasRewards = offer;

            if (toasts.Exists())
            {
                toasts.InitializeToasterForRewardsDisplay(offer);
            }

            state.Acknowledged = false;
            yield return waitUntilSeen(VtrScenes.Rewards, state);

            // A chest has done that already. The session may be over.
            if (notifications.Initialized)
            {
                notifications.Acknowledge(offer);
            }
        }

        removeContext();
        CommandUtil.Execute(leaveNobodyHere().AsCommand());
    }

    protected override void cleanupOnInterrupt() => removeContext();

    private static int getSortValueForType(IHasRewards offer)
    {
        switch (offer)
        {
            case AchievementCompleted: return -1;
            case ISpecialRewards special: return special.PresentationOrder;
            default:
                Log.Warning($"Unhandled reward type, defaulting sort value to 0. {offer}");
                return 0;
        }
    }

    /// <summary>Nothing on the screen leads on by itself. Where nobody else does, as when the next screen can't be had, the player comes home.</summary>
    private static IEnumerator leaveNobodyHere()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        for (var waited = 0.0; waited < Timeout; waited = mutex.Transitioning || PrompterUtil.IsPrompting ? 0 : waited + Time.UnscaledDelta)
        {
            yield return null;

            if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Rewards || ContextObjectUtil.HasContextObject(ContextName))
            {
                yield break;
            }
        }

        yield return new GoToLanding();
    }

    private void removeContext()
    {
        ContextObjectUtil.CleanupContextObject(ContextName, context);
        context = null;
    }
}
