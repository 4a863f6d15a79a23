namespace vantrel.match.views;

/// <summary>Lends the configurations of screens on which cards are shown outside of matches.</summary>
public sealed class ArchetypeConfiguration : ConfigurationPool<VantrelConfiguration>
{
    protected override VantrelConfiguration create() => new(includeGray: true, simpleMode: false);
}
