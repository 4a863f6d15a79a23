using vantrel.login;
using vantrel.navigation;

namespace vantrel.options;

/// <summary>Signs the player out, if the screen may be left. What they tried out on the options around it is taken back.</summary>
public sealed class LogoutButton : Component
{
    [Authored]
    private AudioVideoPreferences? audioVideoPreferences;

    public void Logout()
    {
        if (audioVideoPreferences.Exists())
        {
            audioVideoPreferences.Reset();
        }

        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new Logout()));
    }
}
