using vrk.engine.sound;
using vrk.testing;

namespace vrk.engine.sdl.tests;

/// <summary>Where the sound goes, with a device that exists on every machine, and that nobody hears.</summary>
[Collection("window")]
public sealed unsafe class SoundTests() : WindowFixture(soundDriver: "dummy")
{
    /// <summary>As when the desktop's sound server is restarted.</summary>
    [Fact]
    public void LastDevice_IsOpenedAnewOnceItHasGone()
    {
        var sound = new ThreadOfSound();
        Host.Sound = sound;
        Patience.WaitFor(() => sound.Reader != null);
        var before = sound.Reader;

        using var devices = SDL_GetAudioPlaybackDevices()!;
        var removed = new SDL_Event { adevice = new SDL_AudioDeviceEvent { type = SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED, which = devices[0] } };
        SDL_PushEvent(&removed);
        Patience.WaitFor(() =>
        {
            Game.RunFrame(1 / 60.0);
            return sound.Reader != before;
        });
    }

    /// <summary>Each device has one of its own.</summary>
    private sealed class ThreadOfSound : ISoundSource
    {
        private Thread? reader;

        public Thread? Reader => Volatile.Read(ref reader);

        public void Read(Span<float> samples)
        {
            samples.Clear();
            Volatile.Write(ref reader, Thread.CurrentThread);
        }
    }
}
