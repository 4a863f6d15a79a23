namespace vrk.core.data;

/// <summary>An operation that tells how far it has come.</summary>
public interface IHasProgress
{
    /// <summary>From 0 to 1.</summary>
    float GetPercent();
}
