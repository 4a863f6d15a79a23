namespace vantrel.match.views;

/// <summary>Marks the data of a copy that is shown enlarged.</summary>
public sealed class ZoomedCardConfig : DataComponent;
