namespace vrk.core.match;

/// <summary>Stands for several things at once, which are selected together.</summary>
public interface IMultiSelect
{
    IReadOnlyList<EntityComponent> Selections { get; }
}
