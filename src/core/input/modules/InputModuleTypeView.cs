using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>The base of what looks different with a gamepad than with the mouse.</summary>
public abstract class InputModuleTypeView : VersionedView<CurrentInputModuleType>
{
    /// <summary>As <see cref="CurrentInputModuleType"/> tells it: "Gamepad", also for keys, or "MouseOrTouch".</summary>
    [Authored]
    private string inputModuleType = "";

    protected override void OnStarted()
    {
        Model = EventSystem.Current!.GetComponentOrThrow<CurrentInputModuleType>();
        base.OnStarted();
    }

    protected sealed override void dirtyUpdate() => show(Model!.CurrentType == inputModuleType);

    /// <summary>Called at first and whenever the player turns to something else.</summary>
    protected abstract void show(bool isUsed);
}
