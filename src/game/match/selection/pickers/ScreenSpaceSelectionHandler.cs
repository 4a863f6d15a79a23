using vantrel.cards.archetypes;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vrk.core.input.presses;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.services;

namespace vantrel.match.selection.pickers;

/// <summary>
/// Some questions are answered by where on the screen the player lets go of the card. Shows them these places while such a question is open.
/// Each is a button too.
/// </summary>
public sealed class ScreenSpaceSelectionHandler : Component
{
    [Authored]
    private List<ScreenSpaceSelectionDef> definitions = [];

    private Selection selection = null!;
    private ISelectionNode? asked;
    private ScreenSpaceSelectionDef? current;

    public bool IsScreenSpaceSelectionActive => current is not null;

    public bool IsScreenSpaceSelection(ISelectionNode? node) => getSelectionDef(node) is not null;

    /// <summary>Answers with the place under a pointer.</summary>
    /// <returns>Whether there is one.</returns>
    public bool TrySelection(InputSample sample)
    {
        var index = current?.Options.FindIndex(option => sample.Contains(option.Place)) ?? -1;

        if (index >= 0)
        {
            Choose(index);
        }

        return index >= 0;
    }

    /// <summary>Answers with a place by its number. It counts for the question that is seen, once.</summary>
    public void Choose(int index)
    {
        if (current is null || selection.CurrentChoice != asked)
        {
            return;
        }

        switch (asked)
        {
            case IEntityListSelection list when current.Options[index].Entity.ToEntity(AnimationMatchData.Find().Entities!) is { } place:
                list.Select(place.EntityID);
                list.Root.Advance();
                break;
            case ISingleIntegerChoice choice:
                choice.Select(index);
                choice.Root.Advance();
                break;
        }
    }

    protected override void OnStarted()
    {
        selection = Selection.Get();
        definitions.ForEach(static definition => definition.Overlay.SetActive(false));
    }

    protected override void OnFrame()
    {
        if (selection.CurrentChoice == asked)
        {
            return;
        }

        var drag = Finder.FindOrThrow<ClickAndDrag>();

        if (current is not null)
        {
            current.Overlay.SetActive(false);
            drag.Asker = null;
        }

        asked = selection.CurrentChoice;
        current = getSelectionDef(asked);

        if (current is not null)
        {
            current.Overlay.SetActive(true);
            var source = (asked as IDetailedCustomChoice)?.SourceEntity ?? SelectionUtil.GetRootSelection(asked, overrideServerGetFirst: true);
            drag.Asker = AnimationMatchData.Find().Entities?.Find(source);
            label(current, asked as IDetailedCustomChoice);
        }
    }

    private static void label(ScreenSpaceSelectionDef definition, IDetailedCustomChoice? choice)
    {
        for (var i = 0; i < definition.Options.Count; i++)
        {
            if (definition.Options[i].Label is var label && label.Exists())
            {
                label.Value = choice?.Choices[i].Attributes?.GetAttribute(VantrelAttributes.Name).Value?.DisplayText ?? "";
            }
        }
    }

    private static bool isOf(ScreenSpaceSelectionDef definition, ISelectionNode node) => definition.Type switch
    {
        ScreenSpaceSelectionTypes.Shift => node is IEntityListSelection list
            && AnimationMatchData.Find().Entities?.KeywordIMarker is { } marker && list.AvailableSelections.Contains(marker.EntityID),
        _ => node is IDetailedCustomChoice { ChoiceKind: "Consume" } choice && choice.Choices.Count == definition.Options.Count,
    };

    /// <summary>Others ask this in every frame.</summary>
    private ScreenSpaceSelectionDef? getSelectionDef(ISelectionNode? node)
    {
        foreach (var definition in definitions)
        {
            if (node is not null && isOf(definition, node))
            {
                return definition;
            }
        }

        return null;
    }
}
