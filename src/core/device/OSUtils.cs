
namespace vrk.core.device;

/// <summary>What some systems want to be told. This one doesn't: but for the window, nothing here has an effect.</summary>
public static class OSUtils
{
    /// <summary>Puts the window out of the way.</summary>
    public static void Minimize() => Engine.Current.Host.Window.Minimize();

    /// <summary>Keeps a file out of the device's backups.</summary>
    public static void SetNoBackupFlag(string path)
    {
    }

    /// <summary>Nobody here prints.</summary>
    public static void PrintImage(string path)
    {
    }

    /// <returns>False: the game draws its own pointers.</returns>
    public static bool LoadCursor(string fileName, string identifier) => false;

    /// <inheritdoc cref="LoadCursor"/>
    public static bool SetCursor(string identifier) => false;
}
