namespace vrk.core.input.presses;

/// <summary>Finds out what presses mean for one object.</summary>
public interface IPressProcessor
{
    Transform Transform { get; }

    /// <summary>Whether it holds nothing worth keeping. It is dropped then, and made anew for the next press.</summary>
    bool ReadyForCleanUp { get; }

    /// <summary>A press that began on the object begins or ends.</summary>
    void Process(PressEvent raised);

    /// <summary>Comes once per frame.</summary>
    /// <param name="unscaledTime">See <see cref="Time.Unscaled"/>.</param>
    void Update(float unscaledTime);
}
