using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player presses one of some buttons, as a part of a larger choice.</summary>
public class CustomChoiceInfoNode(
    ISelectionNodeFactory factory,
    CustomChoiceTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : NumberNode(factory, info, mayCancel, root, parent, subsequent, info.Name), ICustomChoice
{
    public IReadOnlyList<LocalizableTextVariables> Choices => info.Choices;

    public IReadOnlyList<LocalizableText> Titles => info.Titles;

    public EntityID? SourceEntity => null;
}
