using vrk.core.util;

namespace vrk.core.video.settings;

/// <summary>How the game fills the screen.</summary>
public readonly record struct ScreenSettings(ScreenResolution Resolution, bool IsWindowed);
