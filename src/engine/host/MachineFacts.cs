using System.Globalization;

namespace vrk.engine.host;

/// <summary>What there is to know about the machine. Texts are empty and numbers 0 where the system does not tell.</summary>
public sealed record MachineFacts
{
    /// <summary>The name that its owner gave the machine.</summary>
    public string Name { get; init; } = "";

    /// <summary>Maker and product.</summary>
    public string Model { get; init; } = "";

    public string OperatingSystem { get; init; } = "";

    public string Processor { get; init; } = "";

    public int MemoryMegabytes { get; init; }

    /// <summary>What draws the game's pictures.</summary>
    public string GraphicsDevice { get; init; } = "";

    public int GraphicsMemoryMegabytes { get; init; }

    /// <summary>Whether that is a graphics card, not the processor in its place.</summary>
    public bool HasGraphicsCard { get; init; }

    /// <summary>The player's language and country, with the formats of dates, times and numbers.</summary>
    public CultureInfo Culture { get; init; } = CultureInfo.InvariantCulture;

    /// <summary>The system that installed the program, like "flatpak"; empty if there is none.</summary>
    public string Installer { get; init; } = "";

    public bool IsDevelopmentBuild { get; init; }

    /// <summary>Whether it is on a phone's network, where every download may cost something.</summary>
    public bool IsOnCarrierNetwork { get; init; }

    /// <summary>The game never runs inside an editor.</summary>
    public bool IsEditor => false;
}
