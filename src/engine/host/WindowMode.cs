namespace vrk.engine.host;

public enum WindowMode
{
    Windowed,

    /// <summary>Takes the monitor over, with a size of its own choice.</summary>
    FullScreen,

    /// <summary>A window without a frame that fills the monitor as it is.</summary>
    Borderless,
}
