using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.choices;

/// <summary>A choice among entities that are not all as good.</summary>
public interface IHintedEntitySelection : ISelectionNode
{
    TargetStrength HintStrength(EntityID entity);
}
