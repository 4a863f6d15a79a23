using vrk.core.match;

namespace vantrel.match.state;

/// <summary>Everything that takes part in a match.</summary>
public sealed class VantrelEntities
{
    public Dictionary<EntityID, EntityComponent> All { get; } = [];

    public PlayerEntities Player1 { get; } = new();

    public PlayerEntities Player2 { get; } = new();

    /// <summary>All others belong to it.</summary>
    public EntityComponent? Playmat { get; set; }

    public EntityComponent? Stack { get; set; }

    public EntityComponent? PresentDraw { get; set; }

    public EntityComponent? PresentScout { get; set; }
}
