/*
 * Listens for CohortsForAccount from its start until it is destroyed, and writes the cohorts into
 * the account attribute that EventsForABTestCohort reads.
 */
using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.cohorts;

/// <summary>Keeps the player's account up to date about the experiments that the server makes.</summary>
public sealed class SetPlayerCohorts : Component
{
    protected override void OnStarted() => SessionProvider.Find().AddListener<CohortsForAccount>(take);

    protected override void OnDestroyed()
    {
        // The session may be gone before this object is; then there is nothing left to unsubscribe
        // from.
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<CohortsForAccount>(take);
        }
    }

    private static void take(CohortsForAccount message)
    {
        CommandUtil.Execute(new CohortsForAccountUpdatedCommand(message));

        // A message without cohorts leaves the account's attribute as it was, though the command
        // above has run.
        if (message.Cohorts is { } cohorts)
        {
            AccountProvider.Find().Account.UpdateWith(
                [VantrelAttributes.ABTestingCohorts.Factory(cohorts.ToDictionary(
                    static pair => new ExperimentID(pair.Key), static pair => new CohortID(pair.Value)))]);
        }
    }
}
