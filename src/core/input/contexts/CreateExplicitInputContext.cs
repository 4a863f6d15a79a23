using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Makes a context of controls that are named one by one.</summary>
public class CreateExplicitInputContext : CreateInputContext
{
    [Authored]
    private List<Selectable> explicitAvailableSelectables = [];

    protected override List<Selectable> availableSelectables => explicitAvailableSelectables;
}
