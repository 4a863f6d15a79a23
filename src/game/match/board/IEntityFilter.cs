using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Tells which of the things in a list are shown. Its version rises when that may have changed.</summary>
public interface IEntityFilter : IVersionedModel
{
    IEnumerable<EntityComponent> Filter(IEnumerable<EntityComponent> entities);
}
