namespace vrk.core.input.modules;

/// <summary>For what the player points at.</summary>
public sealed class ActivateModuleOnMouseOrTouchInput : ModuleActivator
{
    public override void Activated() => showPointer(true);

    public override void Deactivated() => showPointer(false);

    /// <summary>
    /// A held button counts all the time, so that no key takes a drag away. A key counts before a mouse that merely moves: it is easily
    /// pushed.
    /// </summary>
    protected override bool shouldModuleActivate(InputDetector detector) =>
        detector.GetAnyTouchActive()
        || detector.GetAnyMouseButtonDown()
        || detector.GetMouseButton(PointerButton.Left) || detector.GetMouseButton(PointerButton.Right) || detector.GetMouseButton(PointerButton.Middle)
        || (detector.GetMouseMoved() && !isMovingByKeys(detector));

    private static void showPointer(bool visible) => Engine.Current.Host.Window.IsPointerVisible = visible;
}
