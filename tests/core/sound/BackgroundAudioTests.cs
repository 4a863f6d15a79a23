/*
 * Checks how BackgroundAudio plays the tracks of a channel, one sound after another. The
 * constructor builds a sound controller with two short sounds and an endless one, then the channel
 * with its tracks, and last an Ear that hears what is played. In these tests Take gives the sounds
 * started since the last call, and Now gives those still playing. Frames must run for a track to
 * move to its next sound.
 */
using vrk.core.sound;
using vrk.engine.sound;
using vrk.testing;

namespace vrk.core.tests.sound;

/// <summary>Tracks of short sounds and of one that never ends.</summary>
public sealed class BackgroundAudioTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly BackgroundAudio background;
    private readonly Ear ear;

    public BackgroundAudioTests()
    {
        game.AddService<CommandExecutor>();
        // The decay of 0.1 lets the short sounds end well within the 60 frames that tests wait.
        game.Write("short", "<SoundRecipe><Layers><Layer decay='0.1'/></Layers></SoundRecipe>");
        game.Build<SoundController>(
            """
            <SoundController>
              <Items>
                <SoundItem name='one' clips='short'/><SoundItem name='two' clips='short'/><SoundItem name='endless' clips='short' loops='true'/>
              </Items>
            </SoundController>
            """);
        background = game.Build<BackgroundAudio>(
            """
            <BackgroundAudio>
              <Channels>
                <AudioChannel name='Music'>
                  <Tracks>
                    <AudioTrack name='Pair' sequence='one, two'/><AudioTrack name='Calm' sequence='endless'/>
                    <AudioTrack name='Torn' sequence='one, , two'/>
                  </Tracks>
                </AudioChannel>
              </Channels>
            </BackgroundAudio>
            """);
        ear = new Ear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATrack_IsPlayedOnce_HoweverOftenItIsAskedFor()
    {
        background.PlayTrack("music", "PAIR");
        background.PlayTrack("Music", "Pair");
        Assert.Equal(["one"], ear.Take());

        game.RunFrames(60);
        // The same track is still the channel's choice, even when its sounds are over, so asking
        // again starts nothing until StopChannel is called.
        background.PlayTrack("Music", "Pair");
        game.RunFrames(60);
        Assert.Equal(["two"], ear.Take());
        Assert.Empty(ear.Now);

        background.StopChannel("Music");
        background.PlayTrack("Music", "Pair");
        Assert.Equal(["one"], ear.Now);
    }

    [Fact]
    public void QuietScreen_EndsWhatIsPlayed()
    {
        // The tag has to be there before the stopping component starts, as that component is given
        // only the channel's name.
        background.Object.Tag = Finder.TAG;
        background.PlayTrack("Music", "Calm");
        game.Build<StopAudioChannelOnStart>("<StopAudioChannelOnStart channel='Music'/>");
        game.RunFrame();
        Assert.Empty(ear.Now);
    }

    [Fact]
    public void AnotherTrack_TakesThePlaceOfTheFirst()
    {
        background.PlayTrack("Music", "Pair");
        background.PlayTrack("Music", "Calm");
        // Sixty frames would be enough for "two" to start if the first track were still going.
        game.RunFrames(60);
        Assert.Equal(["one", "endless"], ear.Take());
        Assert.Equal(["endless"], ear.Now);
        Assert.Equal("Calm", background.GetTrackForChannel(background.GetChannels()[0])?.Name);

        background.PlayTrack("Music", "unknown");
        Assert.Equal(["endless"], ear.Now);
    }

    /// <summary>As when new content takes the place of what plays.</summary>
    [Fact]
    public void ATrackThatOthersStopped_CanGoOn()
    {
        background.PlayTrack("Music", "Calm");
        game.RunFrames(5);
        // Stopping the sound at the controller bypasses the channel, yet the same track starts
        // again when asked, unlike one that played to its end.
        SoundController.Current!.Stop("endless");
        game.RunFrames(5);
        Assert.Empty(ear.Now);

        background.PlayTrack("Music", "Calm");
        game.RunFrames(5);
        Assert.Equal(["endless"], ear.Now);
    }

    [Fact]
    public void Gaps_AreReported_AndPassedOver()
    {
        game.ExpectsErrors = true;
        background.PlayTrack("Music", "Torn");
        background.PlayTrack("Noise", "Torn");
        game.RunFrames(60);
        Assert.Equal(["one", "two"], ear.Take());
        // Torn counts three items with the blank one, whose warning comes last because it is
        // reached only as frames run.
        Assert.Equal(
            [
                "Error: Unable to start playing AudioTrack [AudioTrack: Name=Torn, Count=3] on channel [AudioChannel: Name=Music]",
                "Error: Channel Noise could not be found.",
                "Warning: AudioTrack Torn contains empty item at index 1",
            ],
            game.Log);
    }

    /// <summary>Without anything that plays sounds, all that waits for one goes on.</summary>
    [Fact]
    public void WithoutAController_EveryTrackEnds()
    {
        SoundController.Current!.Enabled = false;
        // Calm would otherwise loop without end, so one frame being enough shows that nothing
        // waits for its sound.
        background.PlayTrack("Music", "Calm");
        game.RunFrame();
        Assert.Empty(CommandRegistry.GetRunningCommands());
    }
}
