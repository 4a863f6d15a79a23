using vrk.core.archetypes;
using vrk.core.ui.fields;

namespace vantrel.match.emotes;

/// <summary>Shows an emote in a row of the drop-down.</summary>
public sealed class EmoteSelectionDropdownItem : DataForDropdownItem<ArchetypeComponent>
{
    protected override DataComposition getDataComposition(ArchetypeComponent element) => element.Composition!;
}
