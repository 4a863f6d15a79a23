/*
 * Checks how long sounds last beside the scene objects that start them, and what their callers are
 * told. Every test gets a headless game with one recipe and two sound items, the looping hum and
 * the single off, so that a hum doesn't run out by itself while a test waits. The ear keeps the
 * names of the sounds it has heard, and frames are run before most checks so that the game can act
 * on what has changed.
 */
using vrk.core.sound;
using vrk.engine.sound;
using vrk.testing;

namespace vrk.core.tests.sound;

public sealed class SoundsOfObjectsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Ear ear;

    public SoundsOfObjectsTests()
    {
        game.AddService<CommandExecutor>();
        game.Write("tone", "<SoundRecipe><Layers><Layer/></Layers></SoundRecipe>");
        game.Build<SoundController>(
            "<SoundController><Items><SoundItem name='hum' clips='tone' loops='true' reach='1'/><SoundItem name='off' clips='tone'/></Items></SoundController>");
        ear = new Ear();
    }

    public void Dispose() => game.Dispose();

    /// <summary>With its object, a sound ends that follows it.</summary>
    [Theory]
    [InlineData(PlayAudioLocation.Default, true)]
    [InlineData(PlayAudioLocation.StartAtTransform, true)]
    [InlineData(PlayAudioLocation.FollowTransform, false)]
    public void ASound_IsWhereItsLocationSays(PlayAudioLocation location, bool outlivesItsObject)
    {
        var place = new SceneObject("place");
        var sound = AudioUtil.Play("hum", location, place.Transform)!;
        place.Destroy();
        game.RunFrames(3);
        Assert.Equal(outlivesItsObject, sound.IsPlaying);
    }

    [Fact]
    public void ASoundsEnd_IsTold_AlsoWhenItsObjectGoes()
    {
        var singer = game.Build<PlayAudioWithCallback>("<PlayAudioWithCallback/>");
        var ends = 0;
        singer.OnAudioFinished.AddListener(() => ends++);
        singer.Play("hum");
        singer.Play("off");
        game.RunFrames(3);
        // The hum is still sounding, so the second Play begins nothing: off isn't heard, and no
        // end is counted.
        Assert.Equal((0, "hum"), (ends, string.Join(' ', ear.Take())));

        singer.Stop();
        game.RunFrames(3);
        Assert.Equal(1, ends);

        singer.Play("hum");
        game.RunFrames(3);
        singer.Object.Destroy();
        game.RunFrames(3);
        // The loss of the object ends the hum just as Stop did, so the count goes from 1 to 2.
        Assert.Equal(2, ends);
    }

    [Fact]
    public void AHum_LastsFromOnToOff()
    {
        var machine = game.Build<AnimationSoundToggle>("<AnimationSoundToggle toggleOnSound='hum' toggleOffSound='off'/>");
        machine.ToggleSoundOn();
        machine.ToggleSoundOn();
        // Take hands over only what came since the last Take, so a single name shows that the
        // second call did nothing.
        Assert.Equal(["hum"], ear.Take());

        machine.ToggleSoundOff();
        machine.ToggleSoundOff();
        Assert.Equal(["off"], ear.Take());

        machine.ToggleSoundOn();
        machine.Object.SetActive(false);
        Assert.DoesNotContain("hum", ear.Now);
    }
}
