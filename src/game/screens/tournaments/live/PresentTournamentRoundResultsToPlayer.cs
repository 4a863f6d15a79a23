/*
 * Shows prompts about tournament rounds, in one of three ways chosen by the constructor: for one
 * promotion, for one bye, or for the promotions still pending among the notifications. In each
 * case execute first waits through untilThereIsTime for a suitable screen, then yields a prompt
 * built by show. Promotions are acknowledged only after their prompt has been yielded, so one that
 * is cut off earlier stays pending. A running command also serves as a record of what is being
 * shown, which isShown looks up.
 */
using System.Collections;
using vantrel.data;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vantrel.ui.values;
using vrk.core.ids;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>
/// Tells the player that they are through to another round, or that there is nobody to play for them. Without either it is about all that waits.
/// </summary>
public sealed class PresentTournamentRoundResultsToPlayer : Command
{
    /// <summary>Of the template.</summary>
    private const string PromptName = "TournamentRoundResultPrompt";
    private const string QualifiedPromptDescriptionLocKey = "prompt.tournament.qualified.description";
    private const string ByePromptDescriptionLocKey = "prompt.tournament.qualified.description";

    /// <summary>
    /// At most one of these two is set; if both are null, execute goes through the pending
    /// promotions.
    /// </summary>
    private readonly TournamentV2NewRoundPromotion? newRoundPromotionMsg;
    private readonly TournamentV2RoundStartedWithBye? roundStartedWithByeMsg;

    public PresentTournamentRoundResultsToPlayer()
    {
    }

    public PresentTournamentRoundResultsToPlayer(TournamentV2NewRoundPromotion promotion) => newRoundPromotionMsg = promotion;

    public PresentTournamentRoundResultsToPlayer(TournamentV2RoundStartedWithBye bye) => roundStartedWithByeMsg = bye;

    protected override IEnumerator execute()
    {
        if (newRoundPromotionMsg is { } promotion)
        {
            yield return untilThereIsTime();
            yield return displayPrompt(promotion);
            Notifications.Find().Acknowledge(promotion);
            yield break;
        }

        if (roundStartedWithByeMsg is { } bye)
        {
            // A bye may appear over a running match, unlike a promotion, and nothing is
            // acknowledged for it.
            yield return untilThereIsTime(interruptsMatch: true);
            yield return displayPrompt(bye);
            yield break;
        }

        var provider = TournamentsV2Provider.Find();

        // The array is a snapshot: the loop waits over many frames and acknowledges as it goes,
        // while the notifications may change.
        foreach (var pending in Notifications.Find().All.Select(static one => one.Payload).OfType<TournamentV2NewRoundPromotion>().ToArray())
        {
            // Nobody wants to hear of a round that is over, or again what came during the sign-in.
            if (!isShown(pending)
                && Equals(VantrelTournamentTimeUtil.GetRoundToDisplay(provider.GetTournamentDefinition(pending.TournamentID))?.RoundID, pending.RoundID))
            {
                // Both checks come before this wait and aren't repeated after it.
                yield return untilThereIsTime();
                yield return displayPrompt(pending);
            }

            // Reached for skipped promotions too. With rounds 2 and 3 pending and round 3 the one
            // to display, round 2 is acknowledged without a prompt and round 3 after its own.
            Notifications.Find().Acknowledge(pending);
        }
    }

    /// <summary>
    /// Matches by entry and round, not by message object, so a second copy of the same promotion is
    /// recognised. The command that goes through the pending ones has no promotion of its own and
    /// can't match itself.
    /// </summary>
    private static bool isShown(TournamentV2NewRoundPromotion promotion) => CommandRegistry.GetRunningCommands()
        .OfType<PresentTournamentRoundResultsToPlayer>()
        .Any(one => one.newRoundPromotionMsg is { } shown && Equals(shown.EntryID, promotion.EntryID) && Equals(shown.RoundID, promotion.RoundID));

    /// <summary>On the way to another screen, as during the sign-in, it would go with the old one, and count as read.</summary>
    /// <param name="interruptsMatch">Whether players who are in a match hear of it there, and not afterwards.</param>
    private static While untilThereIsTime(bool interruptsMatch = false)
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();
        // Waits as long as this holds. The scene is asked for anew at each check, so the wait
        // follows the player from screen to screen. Login blocks in either case; interruptsMatch
        // lifts only the block of the Playmat, and a running transition still holds the prompt
        // back.
        return new While(() => mutex.Transitioning || (VtrScenesUtil.GetCurrentVtrScene() is var scene
            && (scene == VtrScenes.Login || (VtrScenesUtil.IsPassedThrough(scene) && !(interruptsMatch && scene == VtrScenes.Playmat)))));
    }

    private static DisplayVantrelPrompt displayPrompt(TournamentV2NewRoundPromotion promotion) => show(
        promotion.TournamentID!,
        promotion.RoundID,
        TournamentsV2Provider.Find().GetEntry(promotion.EntryID),
        QualifiedPromptDescriptionLocKey,
        new CountdownTimerData(promotion.RoundStartTime, useLocalTime: false),
        new TournamentPlayerRoundResultData(TournamentPlayerRoundResultData.ResultType.Qualified));

    /// <summary>
    /// Without a round the ID is null and is passed on as such. There is no countdown here, only
    /// the result.
    /// </summary>
    private static DisplayVantrelPrompt displayPrompt(TournamentV2RoundStartedWithBye bye) => show(
        bye.TournamentID!, bye.Round?.RoundID, bye.Player, ByePromptDescriptionLocKey,
        new TournamentPlayerRoundResultData(TournamentPlayerRoundResultData.ResultType.Bye));

    /// <summary>
    /// Builds the data that both prompts share and adds what is particular to each. It must stay an
    /// ordinary method: the span of components is used up before it returns, and couldn't be kept
    /// across a yield.
    /// </summary>
    private static DisplayVantrelPrompt show(
        TournamentID tournament, TournamentRoundID? round, TournamentV2Player? entry, string words, params ReadOnlySpan<DataComponent> more)
    {
        // A tournament without description data gets an empty title, and a missing entry an empty
        // image, so the prompt still appears.
        var data = new DataComposition(
            new BasicName(VantrelTournamentUtil.GetDescriptionData(tournament)?.GetRound(round).Title ?? ""),
            new BasicDescription(L.LT(words)),
            new BasicImage(entry is null ? "" : new TournamentMatchPlayerData(entry).AvatarImage));

        foreach (var component in more)
        {
            data.Add(component);
        }

        return new(VantrelModalScope.Session, new DismissablePrefabPrompt([PromptName], data));
    }
}
