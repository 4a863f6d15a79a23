using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace vrk.engine.sdl;

/// <summary>
/// Gives clicks and taps the time at which they were made. On X11 they would have that at which the program reads them: after a long frame all that were made
/// meanwhile would be a fraction of a millisecond apart, as those are that come twice.
/// </summary>
internal static unsafe class X11Times
{
    /// <summary>Of what comes from elsewhere the clock may be another. No frame is that long, in milliseconds.</summary>
    private const uint longestFrame = 60_000;

    /// <summary>When the button or finger changed that is being read, in milliseconds of the machine's clock; null while it is anything else.</summary>
    private static uint? changed;

    private static uint now => (uint)(TimeProvider.System.GetTimestamp() / (TimeProvider.System.TimestampFrequency / 1000));

    /// <summary>From now on. It does nothing where there is no X11.</summary>
    public static void Correct()
    {
        SDL_SetX11EventHook(&read, 0);
        SDL_SetEventFilter(&correct, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool read(nint unused, nint happened)
    {
        var input = ((Event*)happened)->Type == Event.Extended ? ((Event*)happened)->Input : null;
        changed = input != null && input->Type is Input.Press or Input.Release or Input.Came or Input.Left ? (uint)input->Time : null;
        return true;
    }

    /// <summary>Called for each event, at times by other threads, before it waits to be taken.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool correct(nint unused, SDL_Event* happened)
    {
        if (happened->Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                or SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_UP
            && changed is { } time && unchecked(now - time) is < longestFrame and var age)
        {
            happened->common.timestamp -= age * 1_000_000ul;
        }

        return true;
    }

    /// <summary>What X11 reports, as far as it matters here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct Event
    {
        public const int Extended = 35;

        [FieldOffset(0)]
        public int Type;

        [FieldOffset(48)]
        public Input* Input;
    }

    /// <inheritdoc cref="Event"/>
    [StructLayout(LayoutKind.Explicit)]
    private struct Input
    {
        public const int Press = 4;
        public const int Release = 5;
        public const int Came = 18;
        public const int Left = 20;

        [FieldOffset(36)]
        public int Type;

        [FieldOffset(40)]
        public nuint Time;
    }
}
