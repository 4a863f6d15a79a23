using System.Collections;
using vantrel.preferences;
using vantrel.prompts;

namespace vantrel.login;

/// <summary>Shows a player who has a gamepad what its buttons do, once.</summary>
public sealed class ShowFirstTimeControllerMap : Command
{
    protected override IEnumerator execute()
    {
        var isWanted = Prefs.Instance.ShowControllerLayoutOnLogin;

        if (isWanted && !Engine.Current.Input.Gamepads.All.IsEmpty)
        {
            isWanted.Set(false);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new PrefabDialogPrompt("ControllerMapDialog"));
        }
    }
}
