namespace vrk.core.containers;

/// <summary>
/// Data that shows changes through a counter. Readers remember the version that they last saw and take any difference
/// for a change. The version never decreases, so the sum over several models rises whenever one of them does. What can be
/// replaced or missing is added to such a sum by <see cref="Versions"/>.
/// </summary>
public interface IVersionedModel
{
    /// <summary>Reading may fold pending changes into the counter: always ask, never keep a copy of the field behind it.</summary>
    ulong Version { get; }
}
