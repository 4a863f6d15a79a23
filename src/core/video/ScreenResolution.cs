using System.Globalization;
using vrk.engine.host;

namespace vrk.core.video;

/// <summary>The size of a screen in pixels. Sorts by width, then by height.</summary>
public readonly record struct ScreenResolution(int Width, int Height) : IComparable<ScreenResolution>
{
    private const float usualDPI = 72;

    private static readonly PerGame<Warnings> warnings = new(static () => new Warnings());

    public static ScreenResolution Current
    {
        get
        {
            var size = Engine.Current.Host.Screen.Size;
            return new ScreenResolution((int)size.X, (int)size.Y);
        }
    }

    /// <summary>What a full screen can have, each size once, the smallest first.</summary>
    public static IReadOnlyList<ScreenResolution> FullScreens =>
        [.. Engine.Current.Host.Window.FullScreenSizes.Select(static size => (ScreenResolution)size)];

    /// <summary>The largest of <see cref="FullScreens"/>; 0 by 0 if there is none.</summary>
    public static ScreenResolution Native =>
        Engine.Current.Host.Window.FullScreenSizes is [.., var largest] ? largest : default;

    /// <summary>Dots per inch, never 0.</summary>
    public static float DPI
    {
        get
        {
            var reported = Engine.Current.Host.Screen.DotsPerInch;
            var isBad = reported == 0;

            if (isBad && !warnings.Value.ReportedBadDPI)
            {
                Log.Warning("DPI of this device could not be detected. Defaulting to 72.");
            }

            warnings.Value.ReportedBadDPI = isBad;
            return isBad ? usualDPI : reported;
        }
    }

    /// <summary>Width by height.</summary>
    public float Aspect => Width == 0 ? 0 : (float)Width / Height;

    public static implicit operator ScreenResolution(PixelSize size) => new(size.Width, size.Height);

    public int CompareTo(ScreenResolution other) =>
        Width != other.Width ? Width.CompareTo(other.Width) : Height.CompareTo(other.Height);

    public override int GetHashCode() => (Width * 7) + Height;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Width}x{Height}");

    private sealed class Warnings
    {
        /// <summary>Not to be repeated until a device has told its density in between.</summary>
        public bool ReportedBadDPI;
    }
}
