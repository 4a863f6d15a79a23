using System.Runtime.InteropServices;
using vrk.engine.host;

namespace vrk.engine.input;

/// <summary>The gamepads that are plugged in. They come and go at any time.</summary>
public sealed class Gamepads
{
    private readonly IInputDevices devices;
    private readonly List<Gamepad> all = [];

    internal Gamepads(IInputDevices devices) => this.devices = devices;

    /// <summary>In the order in which they were plugged in.</summary>
    public ReadOnlySpan<Gamepad> All => CollectionsMarshal.AsSpan(all);

    /// <summary>Whether named inputs listen to them. Each one's own state can always be read.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>The one that was used last, or else the first; null if there is none.</summary>
    public Gamepad? Active { get; private set; }

    public bool AnyWentDown
    {
        get
        {
            foreach (var gamepad in All)
            {
                if (gamepad.AnyWentDown)
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>Those that named inputs listen to.</summary>
    internal ReadOnlySpan<Gamepad> Heard => Enabled ? All : [];

    internal void BeginFrame()
    {
        foreach (var gamepad in All)
        {
            gamepad.BeginFrame();
        }
    }

    internal void EndReading()
    {
        foreach (var gamepad in All)
        {
            if (gamepad != Active && gamepad.IsInUse && Active is not { IsInUse: true })
            {
                Active = gamepad;
            }
        }
    }

    internal void Plug(in GamepadMake make)
    {
        all.Add(new Gamepad(devices, make));
        Active ??= all[^1];
    }

    internal void Unplug(int id)
    {
        if (Find(id) is { } gone)
        {
            gone.Unplug();
            all.Remove(gone);
            Active = Active == gone ? all.FirstOrDefault() : Active;
        }
    }

    internal Gamepad? Find(int id)
    {
        foreach (var gamepad in All)
        {
            if (gamepad.Id == id)
            {
                return gamepad;
            }
        }

        return null;
    }

    internal void ReleaseAll()
    {
        foreach (var gamepad in All)
        {
            gamepad.ReleaseAll();
        }
    }
}
