using vrk.engine.content;

namespace vrk.engine.ui;

/// <summary>A table of styles that many controls share, so that all buttons answer alike.</summary>
public sealed class StyleSheet : Asset
{
    [Authored]
    public List<Style> Styles { get; } = [];
}
