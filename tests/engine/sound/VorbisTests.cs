/*
 * Checks the reading of Ogg Vorbis with one small recording embedded in the test assembly. It is
 * loaded once intact, through the game's resources, and then damaged in many ways and played
 * through a SoundFixture.
 */
using vrk.engine.sound;
using vrk.testing;

namespace vrk.engine.tests.sound;

/// <summary>The file holds half a second of a 441 hertz sine at half the full level, in mono and at 44.1 kHz.</summary>
public sealed class VorbisTests
{
    [Fact]
    public void ARecording_KeepsLengthPitchAndLevel()
    {
        using var game = new HeadlessGame();
        File.WriteAllBytes(Path.Combine(game.Host.ContentFolder, "tone.ogg"), load());
        var frames = read(game.Engine.Resources.Load<SoundClip>("tone")!);

        Assert.Equal(ISoundSource.FrameRate / 2, frames.Length, 2f);
        // The one channel of the file must reach both ears unchanged.
        Assert.All(frames, frame => Assert.Equal(frame.X, frame.Y));
        // Half a second of 441 hertz holds 220.5 waves. If the change from 44.1 kHz to the
        // engine's rate were left out, length and count would not both fit.
        Assert.Equal(441 / 2f, countWaves(frames), 1f);
        Assert.Equal(0.5f, frames[2000..^2000].Max(frame => frame.X), 0.02f);
    }

    /// <summary>Whatever a damaged file makes of it: silence, less sound, or one entry in the log.</summary>
    [Fact]
    public void DamagedFiles_DoNoHarm()
    {
        using var sound = new SoundFixture();
        sound.Game.ExpectsErrors = true;
        var whole = load();
        var chance = new Random(1);

        for (var round = 0; round < 60; round++)
        {
            // Slicing an array copies it, so the damage stays out of the next round. Odd rounds
            // also cut the file short, perhaps to nothing, which is why the loop below asks for a
            // length above zero.
            var file = whole[..(round % 2 == 0 ? whole.Length : chance.Next(whole.Length))];

            for (var i = 0; i < 8 && file.Length > 0; i++)
            {
                file[chance.Next(file.Length)] ^= (byte)(1 << chance.Next(8));
            }

            var logged = sound.Game.Log.Count;

            try
            {
                sound.Add("damaged", new VorbisClip(file));
            }
            catch (InvalidDataException)
            {
                // Refusing the file at once is a fair answer, but just with this exception;
                // another one fails the test.
                continue;
            }

            var playing = sound.Controller.Play("damaged");
            // Both ears at full level make a length of 1.41, so 1.5 allows no frame much beyond
            // that and no NaN.
            Assert.All(sound.Hear(0.7), frame => Assert.InRange(frame.Length(), 0, 1.5f));
            // After 0.7 seconds a recording of half a second is over, or Play gave null. Damage
            // must not make it endless.
            Assert.True(playing is not { IsPlaying: true });
            Assert.InRange(sound.Game.Log.Count - logged, 0, 1);
        }
    }

    private static byte[] load()
    {
        using var stream = typeof(VorbisTests).Assembly.GetManifestResourceStream("tone.ogg")!;
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }

    private static Vector2[] read(SoundClip clip)
    {
        using var stream = clip.Open();
        // Room for a full second, twice what the file holds, lets a recording that comes out too
        // long be noticed.
        var frames = new Vector2[ISoundSource.FrameRate];
        return frames[..stream.Read(frames)];
    }

    private static int countWaves(Vector2[] frames) => frames.Zip(frames.Skip(1)).Count(pair => pair.First.X < 0 && pair.Second.X >= 0);
}
