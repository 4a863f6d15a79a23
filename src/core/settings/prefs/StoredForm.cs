using System.Diagnostics.CodeAnalysis;

namespace vrk.core.settings.prefs;

/// <summary>How values of a type lie in the preferences of this device. All get the key of their setting, and some add to it.</summary>
/// <param name="TryGet">Reads what is stored. What makes no sense counts as absent.</param>
/// <param name="Set">Stores a value for good.</param>
/// <param name="Delete">Removes all that was stored.</param>
public sealed record StoredForm<T>(StoredForm<T>.Getter TryGet, Action<string, T> Set, Action<string> Delete)
{
    /// <summary>For a value that takes one entry.</summary>
    public StoredForm(Getter tryGet, Action<string, T> set)
        : this(tryGet, set, PrefStorage.DeleteKey)
    {
    }

    public delegate bool Getter(string key, [MaybeNullWhen(false)] out T value);
}
