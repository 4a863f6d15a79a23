using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Keeps the categories of the sound controller beside it as loud as the player has them, also while they try it out.</summary>
public sealed class VolumeControl : Component
{
    private readonly List<AudioCategoryVolumePrefDefinition> preferences = [];

    /// <summary>The sum of all versions that was last obeyed; 0 for none.</summary>
    private ulong cached;

    public bool Initialized { get; private set; }

    /// <summary>Says once which volumes it is about, and obeys them at once.</summary>
    public void Initialize(params ReadOnlySpan<AudioCategoryVolumePrefDefinition> definitions)
    {
        if (Initialized)
        {
            throw new InvalidOperationException("Already Initialized.");
        }

        Initialized = true;
        preferences.AddRange(definitions);
        OnFrame();
    }

    protected override void OnFrame()
    {
        var version = 0ul;

        foreach (var preference in preferences)
        {
            version += preference.Version;
        }

        if (version == cached)
        {
            return;
        }

        cached = version;
        var controller = this.GetComponentOrThrow<SoundController>();

        foreach (var preference in preferences)
        {
            controller.GetCategory(preference.Category).Volume = preference.Volume;
        }
    }
}
