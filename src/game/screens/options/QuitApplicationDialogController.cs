using vantrel.input;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Opens the options, above all when the player wants to go back from a screen with nothing behind it. Most of them belong to the
/// account, so there are none until the sign-in is over.
/// </summary>
public sealed class QuitApplicationDialogController : Component
{
    private const string MOUSEORTOUCHINPUT = "MouseOrTouch";

    private Command? options;

    /// <summary>For the key that leads back, first from what the player has begun on the screen, then from the screen.</summary>
    public void Event_GoBackFromInput()
    {
        if (!stopsWriting() && !Finder.FindAll<IGoBackHandler>().Exists(static screen => screen.TryGoBack()))
        {
            open();
        }
    }

    public void Event_DisplayDialogFromInput()
    {
        if (!stopsWriting())
        {
            open();
        }
    }

    /// <returns>Whether the player only leaves a field at first. One in which they write nothing keeps them from nothing.</returns>
    private static bool stopsWriting()
    {
        var events = EventSystem.Current;
        var field = events.GetSelected<InputField>();

        if (!field.Exists() || !(field.IsEditing || field.HasJustEnded))
        {
            return false;
        }

        if (events.GetCurrentModuleType() == MOUSEORTOUCHINPUT)
        {
            events!.Select(null);
        }

        return true;
    }

    private void open()
    {
        if (options is not { Completed: false } && AccountProvider.Find().Initialized && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Login)
        {
            options = new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions"));
            CommandUtil.Execute(options);
        }
    }
}
