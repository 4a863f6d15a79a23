namespace vrk.core.settings.serverSettings.save;

/// <summary>Nothing is left to wait for.</summary>
public sealed class SaveNoop : SaveRequest
{
    internal static readonly SaveNoop Done = new();

    public SaveNoop() => Complete(success: true);

    public override void ApplyTo(IDictionary<int, int> settings)
    {
    }
}
