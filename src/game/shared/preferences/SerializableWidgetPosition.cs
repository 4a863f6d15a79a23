namespace vantrel.preferences;

/// <summary>Where an observer of matches last left one of the widgets.</summary>
public sealed class SerializableWidgetPosition
{
    [JsonName("widgetName")]
    public string WidgetName { get; set; } = "";

    [JsonName("positionX")]
    public float PositionX { get; set; }

    [JsonName("positionY")]
    public float PositionY { get; set; }

    [JsonName("positionZ")]
    public float PositionZ { get; set; }
}
