using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>Brings a module forward when the player uses its devices.</summary>
public abstract class ModuleActivator : Component, IModuleActivationStrategy
{
    private static readonly Key[] movingKeys = [Key.Tab, Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow];

    [Authored]
    private string activationStrategy = "Any";

    private bool forceActivationNextQuery;

    public virtual string StrategyName => activationStrategy;

    public virtual bool ShouldModuleActivate(InputDetector detector)
    {
        if (forceActivationNextQuery)
        {
            forceActivationNextQuery = false;
            return true;
        }

        return shouldModuleActivate(detector);
    }

    /// <summary>Brings the module forward in the next frame, whatever the player does.</summary>
    public void ForceActivate() => forceActivationNextQuery = true;

    public abstract void Activated();

    public abstract void Deactivated();

    protected abstract bool shouldModuleActivate(InputDetector detector);

    /// <summary>Whether the player pressed a key that moves the selection, and no text field has its own use for it.</summary>
    private protected static bool isMovingByKeys(InputDetector detector)
    {
        var field = EventSystem.Current.GetSelected<InputField>();

        foreach (var key in movingKeys)
        {
            if (detector.GetKeyDown(key) && (!field.Exists() || field.IsLeftBy(key)))
            {
                return true;
            }
        }

        return false;
    }
}
