namespace vrk.engine.scene;

internal static class Hook
{
    /// <summary>Calls a hook. A failure is logged and ends only this call.</summary>
    public static void Run(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, component);
        }
    }
}
