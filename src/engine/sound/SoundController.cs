using vrk.engine.sound.synth;

namespace vrk.engine.sound;

/// <summary>
/// Plays sounds by name, and holds the table of them with their categories. A game has one, on an object that outlives its
/// scenes; without it there is silence. What cannot be played is not heard, and callers go on.
/// </summary>
public sealed class SoundController : Component
{
    /// <summary>How many seconds a sound has left that gives way to others or has lost its object.</summary>
    private const float cut = 0.03f;

    private readonly Dictionary<string, SoundItem> items = [];
    private readonly Dictionary<string, SoundCategory> categories = [];
    private readonly HashSet<string> missing = [];
    private readonly List<PlayingSound> playing = [];
    private readonly List<PlayingSound> ended = [];
    private readonly List<Voice> unprepared = [];
    private readonly ClipStore clips = new();

    [Authored]
    public List<SoundCategory> Categories = [];

    [Authored]
    public List<SoundItem> Items = [];

    /// <summary>How many sounds can be heard at once.</summary>
    [Authored]
    public int Most = 32;

    /// <summary>A sound begins.</summary>
    public event Action<PlayingSound>? Started;

    /// <summary>The game's controller, if it has one.</summary>
    public static SoundController? Current => Engine.Current.SoundControllers is [.., var last] ? last : null;

    /// <summary>What was started and has not faded away yet, the oldest first.</summary>
    public IReadOnlyList<PlayingSound> Playing => playing;

    /// <summary>Picks clips, volumes and pitches.</summary>
    public Random Random { get; set; } = new();

    /// <summary>Makes clips ready inside the call that needs them, so that every run gives the same samples.</summary>
    public bool LoadsAtOnce
    {
        get => clips.LoadsAtOnce;
        set => clips.LoadsAtOnce = value;
    }

    private Mixer mixer => Object.Game.Mixer;

    /// <summary>The item of that name; null if there is none.</summary>
    public SoundItem? FindItem(string name) => items.GetValueOrDefault(name);

    /// <summary>The category of that name, made if there is none.</summary>
    public SoundCategory GetCategory(string name)
    {
        if (!categories.TryGetValue(name, out var category))
        {
            categories[name] = category = new SoundCategory { Name = name };
        }

        return category;
    }

    /// <summary>Adds an item to the table, or replaces the one of the same name.</summary>
    public void Add(SoundItem item)
    {
        item.Within = GetCategory(item.Category);
        items[item.Name] = item;
    }

    /// <summary>Starts a sound. Null when nothing will be heard of it: no such item, no clip, or played a moment ago.</summary>
    /// <param name="name">The item's name.</param>
    /// <param name="place">Where it begins in the world; null for the place of the object, if any.</param>
    /// <param name="under">The object that it follows from there, and with which it ends.</param>
    /// <param name="context">For the <see cref="IClipResolver"/>.</param>
    public PlayingSound? Play(string name, Vector3? place = null, Transform? under = null, object? context = null)
    {
        if (!items.TryGetValue(name, out var item))
        {
            if (missing.Add(name))
            {
                Log.Warning($"There is no sound \"{name}\".");
            }

            return null;
        }

        var now = Object.Game.Clock.Unscaled;

        if (now - item.LastPlayed < item.Spacing || !ActiveAndEnabled)
        {
            return null;
        }

        var clip = pick(item, context);

        if (!clip.Exists() || !makeRoom(item))
        {
            return null;
        }

        item.LastPlayed = now;
        var sound = new PlayingSound(mixer, item, place, under);
        start(sound, clip);
        playing.Add(sound);
        Started?.Invoke(sound);
        return sound;
    }

    /// <summary>Stops a sound wherever it plays. For the fade see <see cref="PlayingSound.Stop"/>.</summary>
    public void Stop(string name, float fade = -1)
    {
        foreach (var sound in playing)
        {
            if (sound.Item.Name == name)
            {
                sound.Stop(fade);
            }
        }
    }

    /// <summary>Stops all sounds of a category and of those within it.</summary>
    public void StopCategory(string name, float fade = -1)
    {
        if (!categories.TryGetValue(name, out var category))
        {
            return;
        }

        foreach (var sound in playing)
        {
            if (sound.Item.Within.IsIn(category))
            {
                sound.Stop(fade);
            }
        }
    }

    /// <summary>Gives up the memory of all clips. What plays goes on, what is played again is made ready again.</summary>
    public void UnloadClips() => clips.Clear();

    protected internal override void OnCreated()
    {
        foreach (var category in Categories)
        {
            categories[category.Name] = category;
        }

        foreach (var category in Categories)
        {
            var parent = category.Parent.Length == 0 ? null : GetCategory(category.Parent);

            if (parent is not null && parent.IsIn(category))
            {
                Log.Error($"The sound categories {category.Name} and {parent.Name} lie within each other.", this);
                parent = null;
            }

            category.Within = parent;
        }

        Items.ForEach(Add);
    }

    protected internal override void OnEnabled() => Object.Game.SoundControllers.Add(this);

    protected internal override void OnDisabled()
    {
        Object.Game.SoundControllers.Remove(this);
        var stopped = playing.ToArray();
        playing.Clear();

        foreach (var sound in stopped)
        {
            sound.Stop(cut);
            sound.End();
        }
    }

    protected internal override void OnDestroyed() => clips.Dispose();

    /// <summary>Late, so that sounds are heard where their objects are shown.</summary>
    protected internal override void OnLateFrame()
    {
        mixer.Pass(Object.Game.Clock.UnscaledDelta);
        prepareClips();
        var kept = 0;

        for (var i = 0; i < playing.Count; i++)
        {
            var sound = playing[i];
            update(sound);

            if (sound.HasFadedAway)
            {
                ended.Add(sound);
            }
            else
            {
                playing[kept++] = sound;
            }
        }

        playing.RemoveRange(kept, playing.Count - kept);

        foreach (var sound in ended)
        {
            sound.End();
        }

        ended.Clear();
    }

    private void update(PlayingSound sound)
    {
        if (sound.HasLostObject)
        {
            sound.Stop(cut);
            return;
        }

        sound.UpdateLevels(Object.Game.Clock.UnscaledDelta);
    }

    private void start(PlayingSound sound, SoundClip clip)
    {
        var item = sound.Item;
        var volume = 1 - (item.VolumeRange * Random.NextSingle());
        var pitch = item.PitchRange == 0 ? 1 : Pitch.Ratio(item.PitchRange * ((2 * Random.NextSingle()) - 1));
        unprepared.Add(sound.Start(clip, volume, pitch));
        prepareClips();
    }

    /// <summary>As long as nobody listens, no clip is worth the work.</summary>
    private void prepareClips()
    {
        if (!LoadsAtOnce && !mixer.IsHeard)
        {
            unprepared.RemoveAll(static voice => voice.HasEnded);
            return;
        }

        foreach (var voice in unprepared)
        {
            clips.Need(voice);
        }

        unprepared.Clear();
    }

    /// <summary>The clip to play next, passing over those that cannot be played.</summary>
    private SoundClip? pick(SoundItem item, object? context)
    {
        var count = item.Clips.Count + item.References.Count;

        for (var tries = 0; tries < count; tries++)
        {
            var index = item.Picker.Next(count, item.Order, Random);
            var clip = index < item.Clips.Count ? item.Clips[index] : resolve(item.References[index - item.Clips.Count], context);

            if (clip.Exists() && !clip.IsBroken)
            {
                return clip;
            }
        }

        return null;
    }

    private SoundClip? resolve(string reference, object? context)
    {
        var resolver = GetComponent<IClipResolver>();

        try
        {
            return resolver.Exists() ? resolver.Resolve(reference, context) : null;
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
            return null;
        }
    }

    /// <summary>
    /// Ends the oldest sound of the item if it sounds too often, and what matters least if there are too many altogether.
    /// False if everything else matters more.
    /// </summary>
    private bool makeRoom(SoundItem item)
    {
        PlayingSound? oldest = null;
        PlayingSound? least = null;
        var same = 0;
        var total = 0;

        foreach (var sound in playing)
        {
            if (!sound.IsPlaying)
            {
                continue;
            }

            total++;
            least = least is null || sound.Item.Priority < least.Item.Priority ? sound : least;

            if (sound.Item == item)
            {
                same++;
                oldest ??= sound;
            }
        }

        if (item.Most > 0 && same >= item.Most)
        {
            oldest!.Stop();
        }
        else if (total >= Most)
        {
            if (least!.Item.Priority > item.Priority)
            {
                return false;
            }

            least.Stop(cut);
        }

        return true;
    }
}
