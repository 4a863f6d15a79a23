namespace vrk.core.application;

/// <summary>A component with something to finish before the application quits. It gets a few seconds.</summary>
public interface IBlockingApplicationQuitHandler
{
    Command HandleBlockingApplicationQuit();
}
