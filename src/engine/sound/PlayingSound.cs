namespace vrk.engine.sound;

/// <summary>
/// A sound that was started. Tells whether it still plays, and stops or changes it. Once it has ended, all calls do
/// nothing. Main thread only.
/// </summary>
public sealed class PlayingSound
{
    /// <summary>Nothing is heard on one side only.</summary>
    private const float widest = 0.6f;

    private readonly Mixer mixer;
    private readonly Transform? under;
    private readonly bool isBound;

    /// <summary>In the world, or as seen from the object.</summary>
    private readonly Vector3? place;

    private Voice voice = null!;
    private Vector2 levels;
    private float clipVolume;
    private float volume = 1;
    private float fadeTo = 1;
    private float fadeSpeed;
    private bool paused;

    /// <param name="mixer">Where it is heard.</param>
    /// <param name="item">What it plays.</param>
    /// <param name="place">Where it begins in the world; null for the place of the object, if any.</param>
    /// <param name="under">The object that it follows from there.</param>
    internal PlayingSound(Mixer mixer, SoundItem item, Vector3? place, Transform? under)
    {
        this.mixer = mixer;
        this.under = under;
        isBound = under.Exists();
        this.place = under.Exists() && place is not null ? place - under.Position : place;
        Item = item;
    }

    /// <summary>Raised when it has come to its end or was stopped: in a later frame, never inside a call.</summary>
    public event Action? Ended;

    public SoundItem Item { get; }

    /// <summary>False from the call of <see cref="Stop"/> on, even while it fades away.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Whether somebody stopped it before its end.</summary>
    public bool WasStopped { get; private set; }

    /// <summary>What is heard, of all the item's clips.</summary>
    public SoundClip Clip => voice.Reader.Clip;

    /// <summary>How loud it is, from 0 to 1, apart from the volumes of its item and category.</summary>
    public float Volume
    {
        get => volume;
        set => Fade(value, 0);
    }

    public bool Paused
    {
        get => paused;
        set
        {
            if (paused != value)
            {
                paused = value;
                mixer.Send(new Order(voice, value ? OrderKind.Pause : OrderKind.Resume));
            }
        }
    }

    /// <summary>Whether it was bound to an object that is gone.</summary>
    internal bool HasLostObject => isBound && !under.Exists();

    internal bool HasFadedAway => voice.HasEnded;

    private Vector3? position => under.Exists() ? under.Position + place.GetValueOrDefault() : place;

    /// <summary>Ends it.</summary>
    /// <param name="fade">Over how many seconds; below 0 as long as the item says.</param>
    public void Stop(float fade = -1)
    {
        if (IsPlaying)
        {
            (IsPlaying, WasStopped) = (false, true);
            mixer.Send(new Order(voice, OrderKind.Stop, fade < 0 ? Item.FadeOut : fade));
        }
    }

    /// <summary>Moves its volume to another value within so many seconds. At 0 it plays on, unheard.</summary>
    public void Fade(float to, float seconds)
    {
        to = Math.Clamp(to, 0, 1);
        fadeTo = to;
        fadeSpeed = seconds > 0 ? Math.Abs(to - volume) / seconds : 0;
        volume = seconds > 0 ? volume : to;
    }

    public override string ToString() => Item.Name + (IsPlaying ? "" : " (ended)");

    internal Voice Start(SoundClip clip, float volume, float pitch)
    {
        clipVolume = volume;
        levels = wantedLevels();
        voice = new Voice(new ClipReader(clip, Item.Loops, pitch), Item.Delay, levels, Item.FadeIn);
        mixer.Send(new Order(voice, OrderKind.Start));
        return voice;
    }

    /// <summary>Tells the mixer how loud it is now, if that has changed.</summary>
    internal void UpdateLevels(float elapsed)
    {
        volume += Math.Clamp(fadeTo - volume, -fadeSpeed * elapsed, fadeSpeed * elapsed);
        var wanted = wantedLevels();

        if (wanted != levels)
        {
            levels = wanted;
            mixer.Send(new Order(voice, OrderKind.Levels, wanted.X, wanted.Y));
        }
    }

    internal void End()
    {
        IsPlaying = false;

        try
        {
            Ended?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    private Vector2 wantedLevels()
    {
        var total = volume * clipVolume * Item.Volume * Item.Within.TotalVolume;
        var listener = SoundListener.Current;

        if (Item.Reach <= 0 || position is not { } point || !listener.Exists())
        {
            return new Vector2(total);
        }

        var (distance, side) = listener.Hear(point);
        total *= Item.Reach / Math.Max(distance, Item.Reach);
        return total * new Vector2(MathF.Sqrt(1 - (widest * side)), MathF.Sqrt(1 + (widest * side)));
    }
}
