using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>For what the player selects: by a gamepad or by keys.</summary>
public sealed class ActivateModuleOnGamepadInput : ModuleActivator
{
    private const string submit = "Submit";

    public override void Activated()
    {
    }

    public override void Deactivated()
    {
    }

    protected override bool shouldModuleActivate(InputDetector detector) =>
        detector.GetAnyGamepadButtonPressed() || detector.GetAnyGamepadAxisMoved() || isMovingByKeys(detector) || isLostOnEnter(detector);

    /// <summary>Whether Enter would do nothing at all, as nothing is selected, while something could be. It may be the key of something else, too.</summary>
    private static bool isLostOnEnter(InputDetector detector) =>
        detector.ButtonWasPressed(submit)
        && !detector.Hotkeys.Any(detector.ButtonWasPressed)
        && EventSystem.Current is var events && !events!.Selected.Exists()
        && events.CanBeginWithout(submit);
}
