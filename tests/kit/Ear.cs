using vrk.engine.sound;

namespace vrk.testing;

/// <summary>Notes which sounds the game's controller plays.</summary>
public sealed class Ear
{
    private readonly SoundController controller = SoundController.Current!;
    private readonly List<string> started = [];

    public Ear() => controller.Started += sound => started.Add(sound.Item.Name);

    /// <summary>What plays now, the oldest first.</summary>
    public string[] Now => [.. controller.Playing.Where(static sound => sound.IsPlaying).Select(static sound => sound.Item.Name)];

    /// <summary>What has begun since the last call.</summary>
    public string[] Take()
    {
        string[] taken = [.. started];
        started.Clear();
        return taken;
    }
}
