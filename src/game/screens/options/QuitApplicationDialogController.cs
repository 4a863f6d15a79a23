using vantrel.input;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.commands;
using vrk.core.input.modules;
using vrk.core.services;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Opens the options, above all when the player wants to go back from a screen with nothing behind it. Most of them belong to the
/// account, so there are none before the sign-in.
/// </summary>
public sealed class QuitApplicationDialogController : Component
{
    private const string MOUSEORTOUCHINPUT = "MouseOrTouch";

    private Command? options;

    /// <summary>For the key that leads back, also from what the player has begun on the screen.</summary>
    public void Event_GoBackFromInput()
    {
        // Whoever writes only stops writing.
        if (EventSystem.Current.GetSelected<InputField>().Exists() || !(Finder.TryFind(out IGoBackHandler? screen) && screen.TryGoBack()))
        {
            Event_DisplayDialogFromInput();
        }
    }

    public void Event_DisplayDialogFromInput()
    {
        var currentEventSystem = EventSystem.Current;
        var field = currentEventSystem.GetSelected<InputField>();

        // At first the player only leaves the field.
        if (field.Exists() && currentEventSystem.GetCurrentModuleType() == MOUSEORTOUCHINPUT)
        {
            currentEventSystem!.Select(null);
        }
        else if (!(field.Exists() && field.HasJustEnded) && options is not { Completed: false } && AccountProvider.Find().Initialized)
        {
            options = new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions"));
            CommandUtil.Execute(options);
        }
    }
}
