using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace vrk.engine.scene;

/// <summary>
/// Something that can be destroyed while references to it remain: scene objects, their components and loaded assets.
/// Ask <see cref="EngineObjectExtensions.Exists{T}"/> before using a reference that was kept.
/// Identity and hash code stay usable afterwards.
/// </summary>
public abstract class EngineObject
{
    /// <summary>Where a copy that is being made finds the counterpart of this object. Null at all other times.</summary>
    internal EngineObject? Twin;

    internal Life Life;

    private static int lastID;
    private int id;

    /// <summary>A number that no other object of this program has.</summary>
    public int InstanceID => id != 0 ? id : id = Interlocked.Increment(ref lastID);

    public abstract string Name { get; set; }

    /// <summary>How log entries name this object.</summary>
    public virtual string Path => Name;

    public override string ToString() => $"{Path} ({GetType().Name})";
}

/// <summary>The stages of an engine object. Up to and including <see cref="Dying"/> it counts as existing.</summary>
internal enum Life : byte
{
    Alive,

    /// <summary>Destroyed by the game, but still there until the frame ends.</summary>
    Marked,

    /// <summary>Its last hooks run.</summary>
    Dying,
    Dead,
}

public static class EngineObjectExtensions
{
    /// <summary>
    /// The one test for a reference to an engine object, or to an interface that components implement: false for null
    /// and for what was destroyed. An object marked for destruction exists until the frame ends.
    /// </summary>
    public static bool Exists<T>([NotNullWhen(true)] this T? reference)
        where T : class =>
        reference is EngineObject engineObject ? engineObject.Life != Life.Dead : reference is not null;

    /// <inheritdoc cref="Exists{T}"/>
    /// <remarks>Asked tens of thousands of times in a frame, mostly of what the compiler knows to be an engine object.</remarks>
    [OverloadResolutionPriority(1)]
    public static bool Exists([NotNullWhen(true)] this EngineObject? reference) => reference is not null && reference.Life != Life.Dead;
}
