using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using vrk.engine.sound;

namespace vrk.engine.sdl;

/// <summary>
/// Plays the game's sound on the system's default device, also when that changes, is unplugged, or comes back with a sound server that was restarted.
/// Without any device the sound is read all the same, and heard by nobody.
/// </summary>
internal sealed unsafe class SdlSound : IDisposable
{
    /// <summary>From one look after the device to the next, in nanoseconds.</summary>
    private const ulong pause = 3_000_000_000;

    /// <summary>How long players may be kept from their keys and mouse, in nanoseconds. To open a device anew takes a tenth of that.</summary>
    private const ulong longestHold = 500_000_000;

    private readonly Lock reading = new();
    private readonly float[] samples = new float[4096];

    /// <summary>Which of the system's ways to play sound had a device. Others could take it from the sound server that is to come back.</summary>
    private readonly string? driver;

    private SDL_AudioStream* stream;
    private GCHandle self;
    private ISoundSource? source;
    private Thread? opening;
    private SDL_AudioDeviceID removed;
    private ulong nextLook;
    private bool isHeard = true;
    private volatile bool wasRead;

    public SdlSound()
    {
        self = GCHandle.Alloc(this);
        open();
        driver = isHeard ? SDL_GetCurrentAudioDriver() : null;
    }

    /// <summary>When this has been set, the source before is not being read any more.</summary>
    public ISoundSource? Source
    {
        get => source;
        set
        {
            lock (reading)
            {
                source = value;
            }
        }
    }

    /// <summary>
    /// Whether the system's events have to wait for a moment: whoever takes them looks through the devices as well, which are being replaced. A sound server
    /// that doesn't answer can't keep them for long.
    /// </summary>
    public bool HoldsEvents => opening is { IsAlive: true } && SDL_GetTicksNS() < nextLook - pause + longestHold;

    /// <summary>A device was unplugged, or its server ended.</summary>
    public void Remove(SDL_AudioDeviceID device) => removed = device;

    /// <summary>Looks in every frame whether the sound still has a device, and for another one if not. A machine that never had one is left alone.</summary>
    public void Watch()
    {
        if (driver == null || SDL_GetTicksNS() < nextLook || opening is { IsAlive: true })
        {
            return;
        }

        nextLook = SDL_GetTicksNS() + pause;

        // A removed device keeps its name until another one has taken its place. Some servers end without a word, and then nothing is read.
        if (isHeard && wasRead && SDL_GetAudioDeviceName(removed) == null)
        {
            wasRead = false;
            return;
        }

        tell(false);
        removed = default;

        // It can take long.
        opening = Background.StartThread("Sound", () =>
        {
            close();
            open();
        });
    }

    public void Dispose()
    {
        if (opening?.Join(TimeSpan.FromSeconds(1)) != false)
        {
            close();
            self.Free();
        }
    }

    private void open()
    {
        stream = open(driver);
        tell(stream != null, SDL_GetError());

        if (stream == null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            stream = open("dummy");
        }

        wasRead = true;
        SDL_ResumeAudioStreamDevice(stream);
    }

    private SDL_AudioStream* open(string? driver)
    {
        if (driver != null)
        {
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        }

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

    private void close()
    {
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private void tell(bool isHeard, string? why = null)
    {
        if (this.isHeard != isHeard)
        {
            this.isHeard = isHeard;
            Log.Info(isHeard ? "Sound is heard again." : $"There is no device to hear sound from. {why}".TrimEnd());
        }
    }

    /// <summary>Called by the sound's own thread when the device needs more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void feed(nint sound, SDL_AudioStream* stream, int missingBytes, int totalBytes) =>
        ((SdlSound)GCHandle.FromIntPtr(sound).Target!).feed(stream, missingBytes / sizeof(float));

    private void feed(SDL_AudioStream* stream, int missing)
    {
        wasRead = true;

        lock (reading)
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
}
