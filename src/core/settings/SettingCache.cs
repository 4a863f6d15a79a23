using System.Diagnostics.CodeAnalysis;

namespace vrk.core.settings;

/// <summary>
/// The value of one stored setting, twice: as it is now, and as it is in storage. Storage is read at the first access and not
/// again until <see cref="Clear"/>. The version alone can be read without that.
/// </summary>
public sealed class SettingCache<T>(SettingCache<T>.Load loadFromStorage, T defaultValue) : VersionedModel
{
    private static readonly EqualityComparer<T> comparer = EqualityComparer<T>.Default;

    private bool tempExists;
    private T value = default!;
    private bool storedExists;
    private T storedValue = default!;
    private bool storageCached;

    /// <returns>Whether storage has a value.</returns>
    public delegate bool Load([MaybeNullWhen(false)] out T value);

    /// <summary>Whether there is a value now, so that <see cref="Value"/> is not the default.</summary>
    public bool TempExists
    {
        get
        {
            assertCache();
            return tempExists;
        }
    }

    public T Value
    {
        get => TempExists ? value : defaultValue;
        set
        {
            if (!TempExists || !comparer.Equals(this.value, value))
            {
                (tempExists, this.value) = (true, value);
                markDirty();
            }
        }
    }

    public bool StoredExists
    {
        get
        {
            assertCache();
            return storedExists;
        }
    }

    public T StoredValue => StoredExists ? storedValue : throw new InvalidOperationException();

    /// <summary>Whether storage would change if the value were written to it.</summary>
    public bool DiffersFromStorage
    {
        get
        {
            assertCache();
            return tempExists != storedExists || (tempExists && !comparer.Equals(value, storedValue));
        }
    }

    /// <summary>Sets the value unless it reads the same already: choosing the default leaves an absent value absent.</summary>
    public void Change(T newValue)
    {
        if (!comparer.Equals(Value, newValue))
        {
            Value = newValue;
        }
    }

    public void Delete()
    {
        if (TempExists)
        {
            tempExists = false;
            markDirty();
        }
    }

    /// <summary>Takes back what storage has not got.</summary>
    public void Revert()
    {
        if (DiffersFromStorage)
        {
            (tempExists, value) = (storedExists, storedValue);
            markDirty();
        }
    }

    /// <summary>Storage has got the value.</summary>
    public void Commit()
    {
        if (DiffersFromStorage)
        {
            (storedExists, storedValue) = (tempExists, value);
            markDirty();
        }
    }

    /// <summary>Looks again at what storage has, and leaves the value as it is.</summary>
    public void ReadStored()
    {
        if (storageCached)
        {
            load();
        }
    }

    /// <summary>Storage may hold something else now: the next access reads it again.</summary>
    public void Clear()
    {
        storageCached = false;
        markDirty();
    }

    private void assertCache()
    {
        if (!storageCached)
        {
            load();
            (tempExists, value) = (storedExists, storedValue);
            storageCached = true;
        }
    }

    private void load()
    {
        storedExists = loadFromStorage(out var loaded);
        storedValue = loaded!;
    }
}
