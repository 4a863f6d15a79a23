using System.Diagnostics.CodeAnalysis;

namespace vrk.core.ids;

/// <summary>
/// The identifier of something that the game server knows. Each kind of thing has a class of its own, so that one kind
/// cannot be passed for another. Equality, hash and order look at the GUID alone: identifiers of different kinds can be
/// equal, and are the same key.
/// </summary>
public abstract class TypedID : IEquatable<TypedID>, IComparable<TypedID>
{
    private Guid id;

    /// <param name="id">A GUID's text in one of its usual forms. Any other text is a format error.</param>
    protected TypedID(string id)
        : this(Guid.Parse(id))
    {
    }

    protected TypedID(Guid id) => this.id = id;

    public static bool operator ==(TypedID? left, TypedID? right) => Equals(left, right);

    public static bool operator !=(TypedID? left, TypedID? right) => !Equals(left, right);

    /// <summary>The GUID, or the empty one for no identifier.</summary>
    public static explicit operator Guid(TypedID? id) => id is null ? Guid.Empty : id.id;

    [return: NotNullIfNotNull(nameof(id))]
    public static explicit operator string?(TypedID? id) => id?.ToString();

    public static bool Equals(TypedID? left, TypedID? right) => left is null ? right is null : left.Equals(right);

    /// <summary>Orders like <see cref="CompareTo"/>, with no identifier before all others.</summary>
    public static int Compare(TypedID? id1, TypedID? id2) =>
        ReferenceEquals(id1, id2) ? 0 : id1 is null ? -1 : id2 is null ? 1 : id1.CompareTo(id2);

    /// <summary>Gives the order of the texts.</summary>
    public int CompareTo(TypedID? other) => id.CompareTo(other!.id);

    public bool Equals([NotNullWhen(true)] TypedID? other) => other is not null && id == other.id;

    /// <summary>For identifiers that are known to be there.</summary>
    public bool IdEquals(TypedID other) => id == other.id;

    public sealed override bool Equals([NotNullWhen(true)] object? obj) => Equals(obj as TypedID);

    public sealed override int GetHashCode() => id.GetHashCode();

    /// <summary>Makes an identifier of the same kind, much faster than by its constructor. Kinds have no data of their own.</summary>
    internal TypedID WithID(Guid other)
    {
        var made = (TypedID)MemberwiseClone();
        made.id = other;
        return made;
    }

    /// <summary>The GUID in lower case with hyphens, which is how identifiers travel and are stored.</summary>
    public sealed override string ToString() => id.ToString();
}
