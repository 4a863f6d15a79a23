/*
 * Answers for the machine from settable values, and does nothing outside the program: an accepted
 * web page only joins a list, and low memory is announced when the caller says so.
 */
using System.Globalization;

namespace vrk.engine.host;

/// <summary>A machine that is all made up, so that every run finds the same.</summary>
public sealed class HeadlessMachine : IMachine
{
    public event Action? MemoryRanLow;

    /// <summary>
    /// The culture is named here instead of taken from the system, so that text formatted by it
    /// does not vary with the computer's own language.
    /// </summary>
    public MachineFacts Facts { get; set; } = new()
    {
        Name = "test",
        Model = "Headless",
        OperatingSystem = "None",
        Processor = "None",
        MemoryMegabytes = 8192,
        GraphicsDevice = "None",
        Culture = CultureInfo.GetCultureInfo("en-US"),
        IsDevelopmentBuild = true,
    };

    public Battery Battery { get; set; } = Battery.None;

    public long MemoryUsed { get; set; } = 500_000_000;

    public string Clipboard { get; set; } = "";

    /// <summary>The web pages that were opened.</summary>
    public List<string> WebPages { get; } = [];

    public bool HasBrowser { get; set; } = true;

    public bool OpenWebPage(string address)
    {
        // Without a browser the address is not even checked; a refused one returns false and
        // leaves the list as it was.
        var accepted = HasBrowser && WebAddress.IsSafe(address);

        if (accepted)
        {
            WebPages.Add(address);
        }

        return accepted;
    }

    public void RunLowOnMemory() => MemoryRanLow?.Invoke();
}
