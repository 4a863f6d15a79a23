using vrk.core.match.messages;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.choices;

/// <summary>A choice among options that are shown as cards.</summary>
public interface IDetailedCustomChoice : ISelectionNode
{
    string ChoiceKind { get; }

    IReadOnlyList<SerializedEntity> Choices { get; }

    IReadOnlyList<TargetPreference> ChoicePreferences { get; }

    /// <summary>Whose ability asks for it.</summary>
    EntityID? SourceEntity { get; }

    AbilityID? ChoiceAbilityID { get; }
}
