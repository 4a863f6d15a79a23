namespace vrk.engine.sdl;

public sealed record SdlHostSettings
{
    public required string Title { get; init; }

    /// <summary>By which the system knows the program, such as to group its windows and find its launcher.</summary>
    public string? ID { get; init; }

    /// <summary>The picture that stands for the window, a PNG file. Where there is none, the system shows one of its own.</summary>
    public string? Icon { get; init; }

    public required string DataFolder { get; init; }

    public required string ContentFolder { get; init; }

    public PixelSize Size { get; init; } = new(1280, 720);

    /// <summary>How the player had the window before. It opens like that if the screen has room for it, and otherwise as usual.</summary>
    public (PixelSize Size, WindowMode Mode)? Last { get; init; }

    /// <summary>In pixels; the player cannot make the window smaller.</summary>
    public PixelSize MinimumSize { get; init; } = new(640, 360);

    /// <summary>Whether the game rests while its window is minimised, as on a phone.</summary>
    public bool PausesWhenMinimized { get; init; }

    /// <inheritdoc cref="MachineFacts.IsOnCarrierNetwork"/>
    public bool IsOnCarrierNetwork { get; init; }

    /// <summary>The options that the program was started with and that are meant for the game, by name.</summary>
    public IReadOnlyDictionary<string, string> Options { get; init; } = new Dictionary<string, string>();
}
