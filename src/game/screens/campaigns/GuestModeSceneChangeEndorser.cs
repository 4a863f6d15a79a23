using System.Collections;
using vantrel.login.account;
using vantrel.profile;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.campaigns;

/// <summary>Keeps guests on a screen until they have registered. Some try the game without that.</summary>
public sealed class GuestModeSceneChangeEndorser : SceneChangeHandler
{
    private static readonly ExperimentID experiment = new("16d49fab-a7f2-427a-8716-c07b31269cd0");
    private static readonly CohortID[] free = [new("83e9e93c-9f11-4d14-989c-506bb8d8981b"), new("1fbae7cf-0639-4141-a985-c5d3f10d5885")];

    public static bool IsHeldBack => AccountProvider.Find() is { Initialized: true, Account: var account }
        && account.IsGuest() && !Array.Exists(free, cohort => account.IsInABTestCohort(experiment, cohort));

    protected override IEnumerator handle(SceneChangeRequest request)
    {
        if (IsHeldBack)
        {
            request.Deny();
        }

        yield break;
    }
}
