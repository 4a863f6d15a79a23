namespace vrk.core.video;

/// <summary>How the game fills the screen.</summary>
public readonly record struct ScreenSettings(ScreenResolution Resolution, bool IsWindowed);
