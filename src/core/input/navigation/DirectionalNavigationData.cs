using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Where the selection goes from a control in one direction.</summary>
public sealed class DirectionalNavigationData
{
    /// <summary>The first of them that can be selected is the next one.</summary>
    [Authored]
    public List<Selectable> TargetSelectables { get; } = [];

    /// <summary>Whether the nearest control is the next one if none of these can be selected.</summary>
    [Authored]
    public bool FallbackToAutomaticSearchBehaviour = true;
}
