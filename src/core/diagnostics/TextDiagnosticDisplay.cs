using System.Globalization;
using vrk.engine.drawing;

namespace vrk.core.diagnostics;

/// <summary>Writes the figures into texts, each of which may be missing.</summary>
public class TextDiagnosticDisplay : DiagnosticsDisplay
{
    private readonly object[] cachedFormatParams = new object[5];

    [Authored]
    public string FpsFormat = "FPS: {0}\n\tMin: {1}\n\tMax: {2}";

    [Authored]
    public string MemoryFormat = "Memory: {0}MiB\n\tMin: {1}MiB\n\tMax: {2}MiB\n\tFree (Device): {3}MiB";

    [Authored]
    public string PingFormat = "Ping: {0}";

    [Authored]
    private Text? fpsText;

    [Authored]
    private Text? memoryText;

    [Authored]
    private Text? pingText;

    protected override void initialize() => visibilityChanged();

    protected override void visibilityChanged()
    {
        show(fpsText);
        show(memoryText);
        show(pingText);
    }

    protected override void SetFps(int current, int min, int max)
    {
        if (fpsText.Exists())
        {
            fpsText.Value = format(FpsFormat, StringUtil.IntToString(current), StringUtil.IntToString(min), StringUtil.IntToString(max));
        }
    }

    protected override void SetMemory(ulong current, ulong min, ulong max, ulong free, ulong profiler)
    {
        if (!memoryText.Exists())
        {
            return;
        }

        cachedFormatParams[0] = StringUtil.IntToString(current);
        cachedFormatParams[1] = StringUtil.IntToString(min);
        cachedFormatParams[2] = StringUtil.IntToString(max);
        cachedFormatParams[3] = StringUtil.IntToString(free);
        cachedFormatParams[4] = StringUtil.IntToString(profiler);
        memoryText.Value = current == 0 ? "Memory: Not enabled on platform" : format(MemoryFormat, cachedFormatParams);
    }

    protected override void SetPing(double latencyAverage)
    {
        if (pingText.Exists())
        {
            pingText.Value = format(PingFormat, latencyAverage);
        }
    }

    private static string format(string format, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.CurrentCulture, format, values);

    private void show(Text? text)
    {
        if (text.Exists())
        {
            text.SetActive(Visible);
        }
    }
}
