/*
 * Calls Request on the sources in the order given, then polls them between yields. Those that
 * report Initialized leave the list, and progress is read from what remains. The status is set
 * once, when the routine ends.
 */
using System.Collections;
using vrk.core.data;
using vrk.core.errors;

namespace vrk.core.serverData;

/// <summary>Asks each source once for its data, and completes when all have it, however long that takes.</summary>
public sealed class LoadAsyncData : Command, IHasProgress, IFailable
{
    private readonly List<IAsyncData> uninitializedDatas;
    private ErrorInfo? status;

    public LoadAsyncData(params IAsyncData[] datas)
        : this((IEnumerable<IAsyncData>)datas)
    {
    }

    public LoadAsyncData(IEnumerable<IAsyncData> datas)
    {
        uninitializedDatas = [.. datas.Distinct()];
        Total = uninitializedDatas.Count;
    }

    /// <summary>How many sources there are. One that is given twice counts once.</summary>
    public int Total { get; }

    /// <summary>Those that have no data yet.</summary>
    public IReadOnlyList<IAsyncData> PendingData => uninitializedDatas;

    public int Remaining => uninitializedDatas.Count;

    public ErrorInfo Status => status ?? throw new InvalidOperationException("Status called before Command is complete!");

    /// <summary>
    /// With 4 sources and 1 pending this is (4 - 1) / 4 = 0.75; without sources it is 1, not 0 / 0.
    /// </summary>
    public float GetPercent() => Total == 0 ? 1 : (Total - Remaining) / (float)Total;

    public override string ToString() => $"LoadAsyncData: Remaining: {Remaining}:\n  {string.Join("\n  ", uninitializedDatas)}";

    protected override IEnumerator execute()
    {
        try
        {
            foreach (var data in uninitializedDatas)
            {
                data.Request();
            }
        }
        catch (Exception failure)
        {
            // Sources after the one that threw are not asked, and all stay pending.
            status = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
            yield break;
        }

        while (true)
        {
            // Checked before the first yield, so data already there needs no wait. A source once
            // dropped is not looked at again.
            uninitializedDatas.RemoveAll(static data => data.Initialized);

            if (uninitializedDatas.Count == 0)
            {
                break;
            }

            yield return null;
        }

        status = ErrorInfo.NONE;
    }
}
