using System.Diagnostics.CodeAnalysis;

namespace vrk.core.data;

/// <summary>
/// The base of the services that hold data for as long as the game runs. Any number of changes between two reads of the
/// version count as one step.
/// </summary>
public abstract class DataProvider : Component, IVersionedModel
{
    private VersionCounter versions;
    private bool _Initialized;

    public virtual ulong Version => versions.Version;

    /// <summary>Whether the data is there.</summary>
    public virtual bool Initialized
    {
        get => _Initialized;
        protected set
        {
            if (_Initialized != value)
            {
                _Initialized = value;
                markDirty();
            }
        }
    }

    public static T Get<T>()
        where T : DataProvider => Finder.FindOrThrow<T>();

    public static bool Get<T>([NotNullWhen(true)] out T? provider)
        where T : DataProvider => Finder.TryFind(out provider);

    protected void markDirty() => versions.MarkDirty();
}
