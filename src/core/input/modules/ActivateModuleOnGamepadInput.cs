namespace vrk.core.input.modules;

/// <summary>For what the player selects: by a gamepad or by keys.</summary>
public sealed class ActivateModuleOnGamepadInput : ModuleActivator
{
    public override void Activated()
    {
    }

    public override void Deactivated()
    {
    }

    protected override bool shouldModuleActivate(InputDetector detector) =>
        detector.GetAnyGamepadButtonPressed() || detector.GetAnyGamepadAxisMoved() || isMovingByKeys(detector);
}
