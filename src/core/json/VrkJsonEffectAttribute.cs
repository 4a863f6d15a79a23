namespace vrk.core.json;

/// <summary>Marks the messages that describe what is to be shown in a match.</summary>
public sealed class VrkJsonEffectAttribute : VrkJsonMessageAttribute;
