namespace vrk.core.switchboard;

/// <summary>Which features of the game are open at the moment. A service of the scene.</summary>
public class FeatureSwitchboard : Component, IVersionedModel
{
    public virtual ulong Version => 1;

    /// <param name="feature">Its name in lower case.</param>
    /// <returns>False also for a feature that nobody has opened or closed.</returns>
    public virtual bool GetStatus(string feature) => false;
}
