using System.Collections;
using vantrel.preferences;
using vantrel.prompts;

namespace vantrel.login;

/// <summary>Shows a player who has a gamepad what its buttons do, once. Whoever has said that they don't play with it needs no explanation.</summary>
public sealed class ShowFirstTimeControllerMap : Command
{
    protected override IEnumerator execute()
    {
        var isWanted = Prefs.Instance.ShowControllerLayoutOnLogin;
        var isDeclined = Prefs.Instance.HasDecidedGamepadSupport && !Prefs.Instance.EnableGamepadSupport;

        if (isWanted && !isDeclined && !Engine.Current.Input.Gamepads.All.IsEmpty)
        {
            isWanted.Set(false);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new PrefabDialogPrompt("ControllerMapDialog"));
        }
    }
}
