namespace vrk.engine.animation;

/// <summary>
/// A member of one object that the clips of a player write. It remembers the value that the member had before, so that it
/// can return there when no clip writes it any more. Parts of a value count one by one, a bit each; those that no clip
/// writes are left to the game.
/// </summary>
internal abstract class Target(EngineObject owner, MemberAccess member)
{
    /// <summary>The parts that clips have written and that have not returned since.</summary>
    public int Written { get; private protected set; }

    protected EngineObject Owner => owner;

    public bool Is(EngineObject otherOwner, MemberAccess otherMember) => owner == otherOwner && member == otherMember;

    /// <summary>Has a clip write the member.</summary>
    /// <param name="keys">As the member has read them.</param>
    public abstract Channel Play(TrackKeys keys);

    /// <summary>Notes the value that the next fade starts from.</summary>
    public abstract void BeginFade();

    /// <summary>Brings parts back to what they were before a clip wrote them.</summary>
    /// <param name="parts">Of the written ones.</param>
    /// <param name="fade">How far they are on their way, from 0 to 1.</param>
    public abstract void Return(int parts, float fade);
}
