using vrk.core.settings;

namespace vrk.core.sound;

/// <summary>Whether a category of sounds is muted. It is the same choice that the category's volume is kept with.</summary>
public sealed class AudioMutedDefinition(AudioCategoryVolumePrefDefinition volume) : ISettingDefinition<bool>, IWritableSetting<bool>
{
    public ulong Version => volume.Version;

    public static implicit operator bool(AudioMutedDefinition definition) => definition.Get();

    public bool Get() => volume.Get().Get().Muted;

    /// <summary>Is heard at once, and kept.</summary>
    public ISaveSettingRequest Set(bool value) => volume.Set(volume.Get().Get() with { Muted = value });

    public ISaveSettingRequest Delete() => Set(false);

    ISetting<bool> ISettingDefinition<bool>.Get() => this;
}
