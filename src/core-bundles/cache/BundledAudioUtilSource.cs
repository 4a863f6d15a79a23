using vrk.core.bundles.commands;
using vrk.core.sound;
using vrk.engine.sound;

namespace vrk.core.bundles.cache;

/// <summary>Plays sounds whose clips come out of bundles. All of them can be interrupted, so that these can be replaced.</summary>
public sealed class BundledAudioUtilSource : IAudioUtilSource
{
    public PlayingSound? Play(string? sound, Transform? parent) => play(PlayCommand(sound, parent));

    public PlayingSound? Play(string? sound, Vector3 worldPosition, Transform? parent) => play(PlayCommand(sound, worldPosition, parent));

    public PlayAudioCommand PlayCommand(string? sound, Transform? parent) => new PlayBundledAudioObject(sound, null, parent);

    public PlayAudioCommand PlayCommand(string? sound, Vector3 worldPosition, Transform? parent) =>
        new PlayBundledAudioObject(sound, worldPosition, parent);

    private static PlayingSound? play(PlayAudioCommand command)
    {
        CommandUtil.Execute(command);
        return command.AudioObject;
    }
}
