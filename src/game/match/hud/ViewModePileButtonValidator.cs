using vantrel.match.selection.input;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.core.ui;
using vrk.engine.ui;

namespace vantrel.match.hud;

/// <summary>
/// Lets a pile be opened if it has cards. Keys and gamepads come to it only while the player looks around, so that it isn't in the way
/// from card to card.
/// </summary>
public sealed class ViewModePileButtonValidator : Subscriber<EntityComponent>, ISelectableValidator
{
    [Authored]
    private string viewModeInputType = "Gamepad";

    private MatchGamepadController? gamepadController;

    public bool Validate =>
        Model is { Children.Count: > 0 } &&
        (EventSystem.Current.GetCurrentModuleType() != viewModeInputType || (gamepadController.Exists() && gamepadController.ViewAllModeActive));

    public bool enabled => Enabled;

    protected override void start() => gamepadController = Finder.TryFind<MatchGamepadController>();
}
