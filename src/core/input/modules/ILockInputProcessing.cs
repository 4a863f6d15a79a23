namespace vrk.core.input.modules;

/// <summary>Keeps the player from using anything while it is locked.</summary>
public interface ILockInputProcessing
{
    bool IsInputLocked { get; }
}
