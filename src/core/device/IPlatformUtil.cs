using vrk.core.startup;

namespace vrk.core.device;

/// <summary>Knows the kinds of device that a game tells apart, as numbers from 1 on.</summary>
public interface IPlatformUtil
{
    /// <summary>The names of the kinds by their numbers.</summary>
    IReadOnlyList<string> Platforms { get; }

    /// <summary>That of this device. It stays the same for as long as the program runs.</summary>
    uint CurrentPlatform { get; }

    /// <summary>The one whose settings apply where there are none for <see cref="CurrentPlatform"/>.</summary>
    uint DefaultPlatform { get; }

    string CurrentPlatformAsString { get; }
}

/// <summary>Marks the one class of the program that <see cref="PlatformUtil"/> asks. It needs a constructor without parameters.</summary>
[AttributeUsage(AttributeTargets.Class)]
[RegisteredAtStartup]
public sealed class PlatformUtilAttribute : Attribute;
