using System.Collections;
using vantrel.navigation;
using vantrel.profile;
using vantrel.prompts;

namespace vantrel.looks.choices;

/// <summary>For the button with which players change their picture on their own page.</summary>
public sealed class EditAvatarButton : Component
{
    private Command? running;

    public void Click()
    {
        if (running is null or { Completed: true })
        {
            running = choose().AsCommand();
            CommandUtil.Execute(running);
        }
    }

    private static IEnumerator choose()
    {
        var choice = new PresentAvatarChoice();
        yield return choice;

        if (choice.ChosenAvatar is { } avatar)
        {
            yield return new SetPlayerAccountAvatar(avatar).WithSpinnerWithoutMessage();
        }

        // Something else may have led the player on, such as a friend who wants to play.
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.AvatarChoice)
        {
            yield return new SceneTransition(VtrScenes.Profile);
        }
    }
}
