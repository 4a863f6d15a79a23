using vrk.core.application;

namespace vantrel.startup;

/// <summary>Which version of the game this is, as servers know it.</summary>
public static class ClientVersion
{
    public const string Version = VRKApplication.version;

    public const string Branch = "1.59.1";

    public const string CRContent = "CRContent4";

    public const string Client = "Vantrel";

    /// <summary>The number of the build alone.</summary>
    public static string BuildVersion => Version[(Version.LastIndexOf('.') + 1)..];
}
