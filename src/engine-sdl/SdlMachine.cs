using System.Globalization;
using System.Runtime.InteropServices;

namespace vrk.engine.sdl;

internal sealed unsafe class SdlMachine(SdlScreen screen, bool isOnCarrierNetwork) : IMachine
{
    /// <summary>Seconds between looks at the battery and the memory.</summary>
    private const ulong lookEvery = 5;

    private readonly Lock looking = new();
    private Battery battery = Battery.None;
    private ulong nextBatteryLook;
    private ulong nextMemoryLook;
    private bool isMemoryLow;

    public event Action? MemoryRanLow;

    public MachineFacts Facts { get; } = new()
    {
        Name = Environment.MachineName,
        Model = $"{read("/sys/class/dmi/id/sys_vendor")} {read("/sys/class/dmi/id/product_name")}".Trim(),
        OperatingSystem = RuntimeInformation.OSDescription,
        Processor = findProcessor(),
        MemoryMegabytes = SDL_GetSystemRAM(),
        GraphicsDevice = screen.Device,
        GraphicsMemoryMegabytes = screen.DeviceMegabytes,
        HasGraphicsCard = screen.HasGraphicsCard,
        Culture = CultureInfo.CurrentCulture,
        Installer = findInstaller(),
        IsDevelopmentBuild = isDebugBuild,
        IsOnCarrierNetwork = isOnCarrierNetwork,
    };

    public Battery Battery
    {
        get
        {
            lock (looking)
            {
                if (isTime(ref nextBatteryLook))
                {
                    battery = findBattery();
                }

                return battery;
            }
        }
    }

    public long MemoryUsed => Environment.WorkingSet;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value))
            {
                Log.Warning(new SdlException("Nothing was copied").Message);
            }
        }
    }

    private static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>They tell the programs that they start.</summary>
    private static string findInstaller() =>
        isSet("FLATPAK_ID") ? "flatpak" : isSet("SNAP") ? "snap" : isSet("APPIMAGE") ? "appimage" : "";

    private static bool isSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    public bool OpenWebPage(string address) => WebAddress.IsSafe(address) && SDL_OpenURL(new Uri(address).AbsoluteUri);

    /// <summary>Desktop systems send no word when memory runs short, so the figures of the last collection have to do.</summary>
    public void WatchMemory()
    {
        if (!isTime(ref nextMemoryLook))
        {
            return;
        }

        var memory = GC.GetGCMemoryInfo();
        var wasLow = isMemoryLow;
        isMemoryLow = memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes && memory.Index > 0;

        if (isMemoryLow && !wasLow)
        {
            MemoryRanLow?.Invoke();
        }
    }

    private static bool isTime(ref ulong next)
    {
        var now = SDL_GetTicks();

        if (now < next)
        {
            return false;
        }

        next = now + (lookEvery * 1000);
        return true;
    }

    private static Battery findBattery()
    {
        int seconds, percent;

        return SDL_GetPowerInfo(&seconds, &percent) switch
        {
            SDL_PowerState.SDL_POWERSTATE_ON_BATTERY => new Battery(level(percent), IsCharging: false),
            SDL_PowerState.SDL_POWERSTATE_CHARGING or SDL_PowerState.SDL_POWERSTATE_CHARGED => new Battery(level(percent), IsCharging: true),
            _ => Battery.None,
        };

        static float level(int percent) => percent < 0 ? 1 : percent / 100f;
    }

    private static string findProcessor()
    {
        const string label = "model name";

        foreach (var line in read("/proc/cpuinfo").Split('\n'))
        {
            if (line.StartsWith(label, StringComparison.Ordinal))
            {
                return line[(line.IndexOf(':') + 1)..].Trim();
            }
        }

        return Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? RuntimeInformation.ProcessArchitecture.ToString();
    }

    /// <summary>Reads a file that describes the machine, where the system has one.</summary>
    private static string read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path).Trim() : "";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
