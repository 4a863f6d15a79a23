using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.cohorts;

/// <summary>
/// Does what is meant for the player's variant of an experiment. An experiment needs more players than the local server has, so no scene
/// makes one yet.
/// </summary>
public sealed class EventsForABTestCohort : Component
{
    [Authored]
    private string experimentId = "";

    [Authored]
    private List<EventsByCohort> cohorts = [];

    public void Event_Invoke()
    {
        var cohort = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.ABTestingCohorts).Value?.GetValueOrDefault(new ExperimentID(experimentId));

        if (cohort is not null && cohorts.Find(each => new CohortID(each.CohortId) == cohort) is { } found)
        {
            found.Events.Invoke();
        }
        else
        {
            Log.Warning($"No serialized cohort or Experiment found for {experimentId}", this);
        }
    }

    public sealed class EventsByCohort
    {
        [Authored]
        public string CohortId { get; set; } = "";

        [Authored]
        public SceneEvent Events { get; } = new();
    }
}
