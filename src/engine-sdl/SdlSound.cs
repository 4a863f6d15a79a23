using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using vrk.engine.sound;

namespace vrk.engine.sdl;

/// <summary>
/// Plays the game's sound on the system's default device, also when that changes or is unplugged. Without any device the
/// sound is read all the same, and heard by nobody.
/// </summary>
internal sealed unsafe class SdlSound : IDisposable
{
    private readonly float[] samples = new float[4096];
    private readonly SDL_AudioStream* stream;
    private GCHandle self;
    private volatile ISoundSource? source;

    public SdlSound()
    {
        self = GCHandle.Alloc(this);
        stream = open();

        if (stream == null)
        {
            Log.Info($"There is no device to hear sound from. {SDL_GetError()}".TrimEnd());
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
            stream = open();
        }

        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>When this has been set, the source before is not being read any more.</summary>
    public ISoundSource? Source
    {
        get => source;
        set
        {
            SDL_LockAudioStream(stream);
            source = value;
            SDL_UnlockAudioStream(stream);
        }
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }

    private SDL_AudioStream* open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            return null;
        }

        // ALSA would write every step of a vain search to the player's terminal.
        if (SDL_GetCurrentAudioDriver() == "alsa" && !File.Exists("/proc/asound/cards"))
        {
            return null;
        }

        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = ISoundSource.FrameRate };
        return SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &feed, GCHandle.ToIntPtr(self));
    }

    /// <summary>Called by the sound's own thread when the device needs more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void feed(nint sound, SDL_AudioStream* stream, int missingBytes, int totalBytes) =>
        ((SdlSound)GCHandle.FromIntPtr(sound).Target!).feed(missingBytes / sizeof(float));

    private void feed(int missing)
    {
        while (missing > 0 && source is { } playing)
        {
            var part = samples.AsSpan(0, Math.Min(missing, samples.Length));

            try
            {
                playing.Read(part);
            }
            catch (Exception failure)
            {
                // Nothing above this method could take the exception: the program would end.
                source = null;
                Log.Exception(failure);
                return;
            }

            fixed (float* data = part)
            {
                SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
            }

            missing -= part.Length;
        }
    }
}
