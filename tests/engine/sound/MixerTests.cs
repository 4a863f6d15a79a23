/*
 * Plays clips of one constant level through the mixer, so that a gap or a late start shows
 * directly in the samples. SoundFixture supplies the controller, and its Hear moves the sound on
 * and returns what was played.
 */
using vrk.testing;

namespace vrk.engine.tests.sound;

public sealed class MixerTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void FramesAndReading_AllocateNothing(int voices)
    {
        using var sound = new SoundFixture();
        sound.Add("a", new LevelClip(0.01f, 9)).Most = 0;

        for (var i = 0; i < voices; i++)
        {
            sound.Controller.Play("a");
        }

        // Gets the voices going before the count starts. The clip lasts 9 seconds, longer than the
        // 2 seconds of frames that are measured.
        sound.Hear(0.2);
        var samples = new float[2000];

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                sound.Game.Host.Sound!.Read(samples);
                sound.Game.Engine.RunFrame(0.02);
            }
        }));
    }

    /// <summary>What is too long for the memory is made while it plays, and must not show where its parts meet.</summary>
    [Fact]
    public void ALongLoopingClip_HasNoGaps()
    {
        using var sound = new SoundFixture();
        sound.Add("long", new LevelClip(0.5f, 13)).Loops = true;
        sound.Controller.Play("long");
        sound.Hear(0.2);

        // 27 seconds take in two seams of the loop, at 13 and at 26.
        Assert.All(sound.Hear(27), frame => Assert.Equal(0.5f, frame.X, 0.001f));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(13)]
    public void Clips_AreMadeReadyByWorkers(float seconds)
    {
        using var sound = new SoundFixture();
        sound.Controller.LoadsAtOnce = false;
        sound.Hear(0.1);
        sound.Add("a", new LevelClip(0.5f, seconds)).Loops = true;
        sound.Controller.Play("a");

        // The moment when a worker finishes is not fixed, so this asks repeatedly until the level
        // comes close to the clip's 0.5.
        Patience.WaitFor(() => sound.HearLevel(0.03).X > 0.49f);
    }
}
