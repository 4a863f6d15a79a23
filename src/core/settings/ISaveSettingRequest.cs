namespace vrk.core.settings;

/// <summary>A change on its way to where it is kept, which may take a while.</summary>
public interface ISaveSettingRequest
{
    bool Completed { get; }

    /// <summary>Whether it got there. Only meaningful once it has completed.</summary>
    bool Success { get; }
}
