namespace vrk.core.device;

/// <summary>What some systems want to be told. This one does not: nothing here has an effect.</summary>
public static class OSUtils
{
    /// <summary>Keeps a file out of the device's backups.</summary>
    public static void SetNoBackupFlag(string path)
    {
    }
}
