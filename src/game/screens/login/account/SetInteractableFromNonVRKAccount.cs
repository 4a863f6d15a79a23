using vantrel.profile;
using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>Lets only guests use some controls, and only players who have registered others.</summary>
public sealed class SetInteractableFromNonVRKAccount : AccountStateBehaviour
{
    [Authored]
    private List<Selectable> interactableForVRKAccount = [];

    [Authored]
    private List<Selectable> interactableForNonVRKAccount = [];

    protected override void show()
    {
        var isGuest = account.IsNonVrkAccount();
        interactableForVRKAccount.ForEach(control => control.Interactable = !isGuest);
        interactableForNonVRKAccount.ForEach(control => control.Interactable = isGuest);
    }
}
