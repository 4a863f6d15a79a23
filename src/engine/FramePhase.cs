namespace vrk.engine;

/// <summary>The places in a frame where parts of the engine do their work, see <see cref="Engine.Join"/>.</summary>
public enum FramePhase
{
    /// <summary>First of all, once the devices have been read for the whole frame.</summary>
    Input,

    /// <summary>The UI event system, before the per-frame hooks.</summary>
    Events,

    /// <summary>Animators and the calls of their clips. Runs twice: before the late hooks, and after them for what is new.</summary>
    Animation,

    /// <summary>Layout and whatever else must be done before the picture is drawn, which comes next.</summary>
    Drawing,
}
