using vantrel.profile;
using vrk.core.account;

namespace vantrel.login.account;

/// <summary>
/// Shows or hides objects for players in one group of an experiment. All others see them as the scene has them. An
/// experiment needs more players than the local server has, so no scene makes one yet.
/// </summary>
public sealed class ActivateForABTestCohort : Component
{
    /// <summary>Of the account, which tells the group.</summary>
    [Authored]
    private int abTestAttributeKey;

    [Authored]
    private int cohort;

    [Authored]
    private List<SceneObject> objects = [];

    [Authored]
    private bool deactivateInstead;

    protected override void OnStarted()
    {
        if (AccountProvider.Find().Account.GetABTestCohort(abTestAttributeKey) == cohort)
        {
            objects.ForEach(each => each.SetActive(!deactivateInstead));
        }
    }
}
