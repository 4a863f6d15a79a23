/*
 * Sends the join request over the session and turns the reply into Status, which callers read once
 * the command has ended. If a round was already active when the command began, it then also waits
 * for a round-start message. That wait rests on one flag, set before the request goes out and
 * cleared by noteStart when either start message arrives. The listeners are in place from before
 * the request until the command ends, whichever way it ends.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.store.wallet;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>Has the server enter the player into a tournament, and waits until their round has begun, with all that belongs to it.</summary>
/// <param name="selectionCommands">What they have chosen before.</param>
public sealed class JoinV2Tournament(
    TournamentID tournamentID, CurrencyTypes? currencyType, string? alternativeEntryMethod, IReadOnlyList<IIDSelection>? selectionCommands = null)
    : Command, IFailable
{
    private const int JoinFailedErrorCode = 1;

    /// <summary>How long the round may take to begin, in seconds.</summary>
    private const float patience = 30;

    /// <summary>
    /// True only while a round start is still awaited; execute sets it and noteStart clears it.
    /// </summary>
    private bool waitingForRoundStart;

    public ErrorInfo Status { get; private set; } = ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        var round = TournamentsV2Provider.Find().GetActiveTournamentRound(tournamentID);
        // Without an active round there is no start to wait for, so the command ends with the
        // reply.
        waitingForRoundStart = round is not null;
        // Listening begins before the request is sent, because a start that arrives before or
        // together with the reply would otherwise be missed and the wait would run to its limit.
        session.AddListener<TournamentV2RoundStarted>(noteStart);
        session.AddListener<TournamentV2RoundStartedWithLeagueClaim>(noteStart);

        try
        {
            // Only a join reply for this very tournament counts as the answer.
            var request = new WriteToSessionAndAwaitResponse<TournamentV2Joined, JoinTournamentFailed>(
                session, compose(), answer => tournamentID.Equals(answer.TournamentID));
            yield return request;
            Status = request.GetStatus(JoinFailedErrorCode, static refusal => refusal.Reason?.ID);

            if (Status.Failed)
            {
                yield break;
            }

            // An AsyncDraft round isn't waited for, so the flag drops here.
            waitingForRoundStart &= round?.RoundFormat != TournamentV2RoundFormats.AsyncDraft;
            // Ends at the start message, when the session is no longer initialized, or after the
            // 30 seconds of patience. None of these changes Status, so a late start still counts
            // as a successful join.
            yield return new While(() => waitingForRoundStart && session.Initialized).InterruptAfter(patience);

            if (waitingForRoundStart)
            {
                Log.Error("Waited longer than 30 seconds for the server to respond with RoundStarted. League claims and limited selections may be missing.");
            }
        }
        finally
        {
            session.RemoveListener<TournamentV2RoundStarted>(noteStart);
            session.RemoveListener<TournamentV2RoundStartedWithLeagueClaim>(noteStart);
        }
    }

    private void noteStart() => waitingForRoundStart = false;

    private JoinTournamentV2 compose()
    {
        var data = new Dictionary<string, object?>();

        if (AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value is { } avatar
            && Archetypes.Find().TryGetArchetype(avatar, out var archetype))
        {
            data["avatarImage"] = archetype.GetAttribute(VantrelAttributes.CardImage).Value;
        }

        // The key is left out for the usual way in, whether that is given as null or as empty.
        if (!string.IsNullOrEmpty(alternativeEntryMethod))
        {
            data["entryMethod"] = alternativeEntryMethod;
        }

        return new JoinTournamentV2(tournamentID, currencyType?.ToString() ?? "", selected<DeckID>(), selected<ArchetypeID>(), data);
    }

    /// <summary>
    /// Selections that yield nothing of type T are dropped, so one list serves for both decks and
    /// archetypes.
    /// </summary>
    private T[] selected<T>()
        where T : class => [.. (selectionCommands ?? []).Select(static selection => selection.GetSelected<T>()).OfType<T>()];
}
