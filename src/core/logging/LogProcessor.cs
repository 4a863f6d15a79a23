namespace vrk.core.logging;

/// <summary>Sits beside a <see cref="LogDispatcher"/> and can change the level of what passes through it.</summary>
public abstract class LogProcessor : Component
{
    public abstract void ProcessLog(string message, string stack, ref LogLevel level);
}
