using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Tells in which order things of a match are shown. Its version rises when that may have become another one.</summary>
public interface IEntityComparer : IVersionedModel, IComparer<EntityComponent>;
