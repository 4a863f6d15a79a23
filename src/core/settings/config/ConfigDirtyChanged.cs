/// <summary>A configuration has changed.</summary>
public class ConfigDirtyChanged : VRKEvent;
