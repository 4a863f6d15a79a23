using vantrel.cards.archetypes;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vantrel.match.selection.pickers;

/// <summary>
/// Some questions are answered by where on the screen the player lets go of the card. Shows them these places while such a question is open,
/// and holds the card out to them. Each place is a button too.
/// </summary>
public sealed class ScreenSpaceSelectionHandler : Component
{
    [Authored]
    private List<ScreenSpaceSelectionDef> definitions = [];

    private Selection selection = null!;
    private ISelectionNode? asked;
    private ScreenSpaceSelectionDef? current;
    private ClickAndDrag drag = null!;
    private (EntityID? Card, GlobalTransform Place) snapshot;

    /// <summary>Where a gamepad's stick pointed last.</summary>
    private Vector2 aim;

    public bool IsScreenSpaceSelectionActive => current is not null;

    /// <summary>The card that the player can drag to one of the places; null while there are none.</summary>
    public EntityID? CurrentSelectionEntityID { get; private set; }

    public bool IsScreenSpaceSelection(ISelectionNode? node) => getSelectionDef(node) is not null;

    /// <summary>Remembers where the player lets go of a card. If such a question follows, the card goes on from there.</summary>
    public void StoreEntityTransformSnapshot(EntityComponent card)
    {
        if (Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.ClickAndDrag).GetValueOrDefault(card.Composition!) is { } shown)
        {
            snapshot = (card.EntityID, shown.Transform);
        }
    }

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
        (selection, drag) = (Selection.Get(), Finder.FindOrThrow<ClickAndDrag>());
        definitions.ForEach(static definition => definition.Overlay.SetActive(false));
    }

    protected override void OnFrame()
    {
        if (selection.CurrentChoice != asked)
        {
            asked = selection.CurrentChoice;
            current?.Overlay.SetActive(false);
            current = getSelectionDef(asked);
            CurrentSelectionEntityID = current is null ? null : findCard(asked!);
            present();
        }

        if (current is not null)
        {
            var point = drag.DraggedCard is { } held && held.EntityID == CurrentSelectionEntityID ? InputUtil.GetSample(drag.DragPosition) : default;

            foreach (var option in current.Options)
            {
                option.Hover.SetActive(point.Contains(option.Place));
            }

            pointWithStick(current.Options);
        }
    }

    /// <summary>The card in the match that the question is about, or the option of which it is a part.</summary>
    private static EntityID? findCard(ISelectionNode node)
    {
        var card = node is IDetailedCustomChoice choice ? choice.SourceEntity : SelectionUtil.GetRootSelection(node, overrideServerGetFirst: true);
        return card is not null && MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(card) is not null ? card
            : node.Parent is IDetailedCustomChoice options and ISingleIntegerChoice { SelectedNumber: { } chosen } ? options.Choices[chosen].EntityID
            : null;
    }

    /// <summary>Either stick leads to the place that lies in its direction from the middle of the screen.</summary>
    private void pointWithStick(List<ScreenSpaceSelectionOption> options)
    {
        var devices = InputDetector.Current;
        var now = devices.Exists()
            ? new Vector2(devices.GetAxisValue("ScreenSpaceSelectionHorizontal"), devices.GetAxisValue("ScreenSpaceSelectionVertical"))
            : default;

        if (now == aim)
        {
            return;
        }

        aim = now;

        if (aim != default)
        {
            var middle = Engine.Current.Host.Screen.Size / 2;
            var meant = options.MaxBy(option => Vector2.Dot(Vector2.Normalize(ScreenPoints.PointOf(option.Place, default) - middle), aim))!;
            meant.Place.GetComponentOrThrow<Selectable>().Select();
        }
    }

    private void present()
    {
        if (current is not null)
        {
            current.Overlay.SetActive(true);
            label(current, asked as IDetailedCustomChoice);

            if (CurrentSelectionEntityID is { } card)
            {
                StartTask(new PresentEntityForScreenSpaceSelection(
                    card, asked!, current.EntityPresentationTransform, snapshot.Card == card ? snapshot.Place : null));
            }
        }

        snapshot = default;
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
