using System.Collections;
using vantrel.cards.archetypes;
using vantrel.navigation;
using vrk.core.account;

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

        if (choice.ChosenAvatar is { } avatar && avatar != AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value)
        {
            yield return new KeepChosenAvatar(avatar);
        }

        // Something else may have led the player on, such as a friend who wants to play.
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.AvatarChoice)
        {
            yield return new SceneTransition(VtrScenes.Profile);
        }
    }
}
