/*
 * Plays sounds through AudioUtil with the bundled source in place. The constructor writes a tone
 * and a controller that names it "ding", loads the controller and sets the source, so each test
 * can play "ding" at once.
 */
using vrk.core.bundles.cache;
using vrk.core.bundles.commands;
using vrk.core.sound;
using vrk.engine.sound;

namespace vrk.core.bundles.tests.cache;

public sealed class BundledAudioTests : IDisposable
{
    private readonly ContentGame content = new();

    public BundledAudioTests()
    {
        content.Game.Write("tone", "<SoundRecipe><Layers><Layer decay='2'/></Layers></SoundRecipe>");
        File.WriteAllText(
            Path.Combine(content.Game.Host.ContentFolder, "Sounds.xml"),
            "<Template><SoundController><Items><SoundItem name='ding' clips='tone'/></Items></SoundController></Template>");
        // Both files have to be written before this, since the controller is loaded from
        // Sounds.xml.
        content.Game.Engine.Resources.Load<SoundController>("Sounds")!.Copy();
        AudioUtil.SetSource(new BundledAudioUtilSource());
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void ASound_EndsWithItsCommand()
    {
        var command = (PlayBundledAudioObject)AudioUtil.PlayCommand("ding");
        // The sound object exists only once the command has been executed.
        Assert.Null(command.AudioObject);
        content.Executor.Execute(command);
        var sound = command.AudioObject!;
        content.Game.RunFrame();
        Assert.Equal((true, false), (sound.IsPlaying, command.Completed));

        command.Interrupt();
        content.Game.RunFrames(5);

        Assert.Equal((false, true), (sound.IsPlaying, command.Completed));
    }

    [Fact]
    public void TheFirstSource_PlaysAll()
    {
        // The constructor has already set a source, so this one is turned down with a log entry
        // and the earlier one goes on playing.
        AudioUtil.SetSource(new DefaultAudioUtilSource());
        Assert.Equal("Error: IAudioUtilSource is not null!", content.Game.Log[^1]);

        Assert.True(AudioUtil.Play("ding", Vector3.One, parent: null)!.IsPlaying);
        Assert.Null(AudioUtil.Play(""));
        Assert.Equal("Warning: Requested audio clip name is null or empty!", content.Game.Log[^1]);
    }
}
