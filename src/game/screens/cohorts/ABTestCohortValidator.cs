using vantrel.profile;
using vrk.core.account;
using vrk.core.ids;
using vrk.core.localization;
using vrk.core.ui;

namespace vantrel.cohorts;

/// <summary>
/// Lets only players in one variant of an experiment use the control on its object. While they are on the screen that stays as it was. An
/// experiment needs more players than the local server has, so no scene makes one yet.
/// </summary>
public sealed class ABTestCohortValidator : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private string experimentId = "";

    [Authored]
    private string cohortId = "";

    [Authored]
    private string disabledTooltip = "";

    private bool? valid;

    public bool enabled => Enabled;

    public LocalizableText? DisabledTooltip => field ??= new LocalizableText(disabledTooltip);

    public bool Validate => valid ??= AccountProvider.Find().Account.IsInABTestCohort(new ExperimentID(experimentId), new CohortID(cohortId));
}
