namespace vrk.core.settings.serverSettings.save;

/// <summary>There was nothing to save.</summary>
public sealed class SaveNoop : SaveRequest
{
    internal static readonly SaveNoop Done = new();

    public SaveNoop() => Complete(success: true);

    public override void ApplyTo(IDictionary<int, int> settings)
    {
    }
}
