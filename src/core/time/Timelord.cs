namespace vrk.core.time;

/// <summary>Sets how fast game time runs, for trying things out. The chords and the two special speeds have no effect.</summary>
public sealed class Timelord : Component
{
    [Authored]
    public Key[] spedUpTimeHotkeys = [Key.Tab, Key.LeftShift];

    [Authored]
    public Key[] slowedDownTimeHotkeys = [Key.Tab, Key.RightShift];

    [Authored]
    public float spedUpTimescale = 7.5f;

    [Authored]
    public float slowedDownTimescale = 0.2f;

    [Authored]
    private float defaultTimeScale = 1;

    private bool slowDownActive;

    /// <summary>Applies at once when it is set, but not when the component starts.</summary>
    public float DefaultTimeScale
    {
        get => defaultTimeScale;
        set
        {
            defaultTimeScale = value;
            Engine.Current.Clock.Scale = value;
        }
    }

    public bool SpeedUpActive { get; set; }

    /// <summary>Cannot be set while <see cref="SpeedUpActive"/> is.</summary>
    public bool SlowDownActive
    {
        get => slowDownActive;
        set => slowDownActive = value && (slowDownActive || !SpeedUpActive);
    }
}
