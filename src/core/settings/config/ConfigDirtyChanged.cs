namespace vrk.core.settings.config;

/// <summary>A configuration has changed.</summary>
public class ConfigDirtyChanged : VRKEvent;
