namespace vrk.core.match.selection;

/// <summary>A choice among entities of a match.</summary>
public interface IEntityListSelection;
