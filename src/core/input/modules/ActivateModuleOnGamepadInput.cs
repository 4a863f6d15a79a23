namespace vrk.core.input.modules;

/// <summary>For what the player selects: by a gamepad, or by keys, which also work while gamepads are switched off.</summary>
public sealed class ActivateModuleOnGamepadInput : ModuleActivator
{
    public override bool ShouldModuleActivate(InputDetector detector) => base.ShouldModuleActivate(detector) || isMovingByKeys(detector);

    public override void Activated()
    {
    }

    public override void Deactivated()
    {
    }

    protected override bool shouldModuleActivate(InputDetector detector) =>
        detector.GetAnyGamepadButtonPressed() || detector.GetAnyGamepadAxisMoved();
}
