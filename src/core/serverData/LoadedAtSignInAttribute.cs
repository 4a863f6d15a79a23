namespace vrk.core.serverData;

/// <summary>
/// Marks a service whose data the player's sign-in asks for and waits for. Those with <see cref="First"/> load before the others
/// are asked; otherwise the order is that of the scene.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LoadedAtSignInAttribute : Attribute
{
    public bool First { get; init; }

    /// <summary>It is asked for once all others are there, and the player goes on without it.</summary>
    public bool IsAside { get; init; }
}
