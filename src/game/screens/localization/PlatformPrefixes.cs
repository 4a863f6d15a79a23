using vrk.core.device;

namespace vantrel.localization;

/// <summary>Prefixes of the keys whose texts replace others on some platforms.</summary>
public sealed class PlatformPrefixes
{
    [Authored]
    public List<ApplicationPlatform> Platforms { get; } = [];

    [Authored]
    public List<string> ReplacementPrefixes { get; } = [];
}
