using System.Diagnostics.CodeAnalysis;
using vrk.core.services;

namespace vrk.core.data;

/// <summary>
/// The base of the services that hold data for as long as the game runs. Any number of changes between two reads of the
/// version count as one step.
/// </summary>
public abstract class DataProvider : Component, IVersionedModel
{
    private ulong version = 1;
    private bool dirty;
    private bool _Initialized;

    public virtual ulong Version
    {
        get
        {
            if (dirty)
            {
                dirty = false;
                version++;
            }

            return version;
        }
    }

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

    protected void markDirty() => dirty = true;
}
