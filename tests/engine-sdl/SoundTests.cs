using System.Diagnostics;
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

        removeDevice();
        Patience.WaitFor(() =>
        {
            Game.RunFrame(1 / 60.0);
            return sound.Reader != before;
        });
    }

    /// <summary>It is there and answers nothing: what reads for it never ends, so that its device can't be closed.</summary>
    [Fact]
    public void SoundServerThatHangs_TakesNobodysKeysForLong()
    {
        var answer = new TaskCompletionSource();
        var sound = new ThreadOfSound { Answer = answer.Task };
        Host.Sound = sound;
        Patience.WaitFor(() => sound.Reader != null);
        removeDevice();
        var start = Stopwatch.GetTimestamp();
        Game.RunFrame(1 / 60.0);

        var key = new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_F12 } };
        SDL_PushEvent(&key);
        Patience.WaitFor(() =>
        {
            Game.RunFrame(1 / 60.0);
            return Game.Input.Keyboard.IsHeld(Key.F12);
        });
        var wait = Stopwatch.GetElapsedTime(start);
        answer.SetResult();
        Assert.InRange(wait.TotalSeconds, 0.4, 2);
    }

    private static void removeDevice()
    {
        using var devices = SDL_GetAudioPlaybackDevices()!;
        var removed = new SDL_Event { adevice = new SDL_AudioDeviceEvent { type = SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED, which = devices[0] } };
        SDL_PushEvent(&removed);
    }

    /// <summary>Each device has one of its own.</summary>
    private sealed class ThreadOfSound : ISoundSource
    {
        private Thread? reader;

        public Thread? Reader => Volatile.Read(ref reader);

        /// <summary>What each reading waits for; null if it is quick.</summary>
        public Task? Answer { get; init; }

        public void Read(Span<float> samples)
        {
            samples.Clear();
            Volatile.Write(ref reader, Thread.CurrentThread);
            Answer?.Wait();
        }
    }
}
