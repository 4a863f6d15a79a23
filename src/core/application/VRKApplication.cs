using vrk.core.device;
using vrk.engine.host;

namespace vrk.core.application;

/// <summary>Facts about the running program.</summary>
public static class VRKApplication
{
    /// <summary>The name that no other program has.</summary>
    public const string identifier = "com.brenholtcraft.vantrel";

    public const string productName = "Vantrel";

    /// <summary>Who makes it.</summary>
    public const string companyName = "Brenholtcraft";

    public const string version = "1.59.1.9674";

    /// <summary>Passes on every log entry, on the thread that wrote it.</summary>
    public static event Action<LogEntry> logMessageReceivedThreaded
    {
        add => Engine.Current.Journal.Written += value;
        remove => Engine.Current.Journal.Written -= value;
    }

    /// <summary>Where the player's data is kept.</summary>
    public static string persistentDataPath => host.DataFolder;

    /// <summary>For what can be had again.</summary>
    public static string temporaryCachePath => Path.Combine(host.DataFolder, "cache");

    /// <summary>Where the program's own files are.</summary>
    public static string dataPath => host.ContentFolder;

    /// <inheritdoc cref="dataPath"/>
    public static string streamingAssetsPath => host.ContentFolder;

    public static ApplicationPlatform platform => ApplicationPlatform.Desktop;

    public static bool isEditor => host.Machine.Facts.IsEditor;

    public static bool isMobilePlatform => platform == ApplicationPlatform.Android;

    public static bool isConsolePlatform => platform == ApplicationPlatform.Switch;

    /// <summary>What brought the program to this machine, like "flatpak"; empty if nobody but the player did.</summary>
    public static string installerName => host.Machine.Facts.Installer;

    /// <summary>"DeveloperBuild", "Store" or "Unknown".</summary>
    public static string installMode => host.Machine.Facts.IsDevelopmentBuild ? "DeveloperBuild" : installerName.Length > 0 ? "Store" : "Unknown";

    /// <summary>Whether the system keeps the program away from other programs' files: "Sandboxed" or "NotSandboxed".</summary>
    public static string sandboxType => installerName is "flatpak" or "snap" ? "Sandboxed" : "NotSandboxed";

    /// <summary>All this in a line, for reports.</summary>
    public static string Description =>
        $"{productName} {version} by {companyName}, {installMode}, {sandboxType}{(installerName.Length > 0 ? $", {installerName}" : "")}";

    private static IHost host => Engine.Current.Host;

    /// <summary>Shows a web page in the player's browser.</summary>
    /// <returns>Whether there is one, as far as the system knows.</returns>
    public static bool OpenURL(string url) => host.Machine.OpenWebPage(url);
}
