using System.Diagnostics.CodeAnalysis;

namespace vrk.core.localization;

/// <summary>A text that the player reads in their language, given by its key. Equal keys are equal texts.</summary>
public class LocalizableText : IEquatable<LocalizableText>
{
    /// <param name="id">The key. Dollar signs around it don't count.</param>
    public LocalizableText(string id)
    {
        ArgumentNullException.ThrowIfNull(id);
        (Words, ID) = (id, id.Trim('$'));
    }

    [JsonName("id")]
    public string ID { get; }

    /// <summary>What was given. If that is no key, but somebody's name, its dollar signs are a part of it.</summary>
    public string Words { get; }

    public virtual string DisplayText => L.TryLocalize(ID, out var text) ? text : Words;

    [return: NotNullIfNotNull(nameof(text))]
    public static implicit operator string?(LocalizableText? text) => text?.DisplayText;

    /// <summary>Whether this is the text for the key, whose letter case doesn't matter. Absent and empty keys are alike.</summary>
    public bool HasId(string? id) =>
        string.IsNullOrEmpty(id) || ID.Length == 0
            ? string.IsNullOrEmpty(id) && ID.Length == 0
            : ID.Equals(id.Trim('$'), StringComparison.OrdinalIgnoreCase);

    public bool Equals([NotNullWhen(true)] LocalizableText? other) => other is not null && other.ID == ID;

    public sealed override bool Equals([NotNullWhen(true)] object? obj) => Equals(obj as LocalizableText);

    public sealed override int GetHashCode() => ID.GetHashCode();

    public sealed override string ToString() => DisplayText;
}
