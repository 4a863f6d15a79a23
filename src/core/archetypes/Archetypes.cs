namespace vrk.core.archetypes;

/// <summary>Everything that the game knows of: cards, products, avatars and more. A service of the scene.</summary>
public class Archetypes : Component
{
    public virtual IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All { get; } = new Dictionary<ArchetypeID, ArchetypeComponent>();

    public static Archetypes Find() => Finder.FindOrThrow<Archetypes>();
}
