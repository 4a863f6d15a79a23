using System.Collections;
using vantrel.match.hud;
using vantrel.match.input;
using vrk.core.input.contexts;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.engine.ui;

namespace vantrel.match.selection.input.states;

/// <summary>What the player has taken up follows the pointer by itself, until they press again.</summary>
internal sealed class DragEntity : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        clickAndDrag.DragPress = null;
        var place = playmatInput.InputData.CursorWorldPosition;

        while (clickAndDrag.DraggedCard is { } held)
        {
            if (playmatInput.TakeStarted() is { } press)
            {
                if (!ClickUtil.IsPrimaryPress(press))
                {
                    PlaymatSelections.CancelToStart();
                }
                else if (hasTargetMoved || (press is MousePress && harmsUnseen(press.Down)) || isForSun(press.Down) || hasMissedControl(press, held))
                {
                    continue;
                }
                else if (isAboutAnother(press, held))
                {
                    while (press is TouchPress { Up: null } && isCardOrPlayer(entityAt(press.Down)) && !hasMoved(press))
                    {
                        yield return null;
                    }

                    // To be read is no use of it. The player aims on.
                    if (hasOnlyLooked(press) || clickAndDrag.DraggedCard != held)
                    {
                        continue;
                    }

                    PlaymatSelections.CancelToStart();
                    playmatInput.EnterNewState(new AwaitPress(press));
                }
                else
                {
                    playmatInput.EnterNewState(new DragEntityWithPress(press, held, selection.CurrentOffer, isHeldBefore: true));
                }

                yield break;
            }

            playmatInput.InputData.Follow(ref place);

            if (InputManager.Find().Cursor is { } cursor)
            {
                playmatInput.InputData.LookAt(cursor);
            }

            // At the start of a question nothing is held, but for what the question itself hands to the player.
            if (selection.CurrentChoice == selection.CurrentOffer && !places.IsScreenSpaceSelectionActive)
            {
                clickAndDrag.Clear();
            }

            yield return null;
        }
    }

    /// <summary>
    /// A finger leaves the card where it is, and the player may only have looked at it. If they touch another card then, a player or a button, they
    /// mean that. On the free board they play it, and while they aim they choose. The mouse takes the card along, but not into what lies in front of
    /// the board, nor on its buttons.
    /// </summary>
    private bool isAboutAnother(Press press, EntityComponent held)
    {
        var touched = entityAt(press.Down);

        if (places.IsScreenSpaceSelectionActive || touched == held)
        {
            return false;
        }

        if (InputManager.Find().Cursor is not null)
        {
            return selection.CurrentChoice is not IEntityListSelection && isOnControl(press.Down);
        }

        if (selection.CurrentChoice is not IEntityListSelection choice)
        {
            return isCardOrPlayer(touched) || (press.Down.Hit is { } hit && !hit.Camera.Exists());
        }

        // Their own units are no good targets for what does harm.
        return touched is not null && (SelectableEntities.FindMeant(touched, choice) is { } target
            ? SelectionUtil.IsUnwanted(target, choice) && canAct(target)
            : EntityUtil.AreaOf(touched.Parent) == EntityUtil.HAND || canAct(touched.EntityID));
    }

    /// <summary>Whoever presses just beside a button doesn't play the card by that. It stays in their hand, and they press again.</summary>
    private bool hasMissedControl(Press press, EntityComponent held) =>
        !places.IsScreenSpaceSelectionActive && selection.CurrentChoice is not IEntityListSelection && entityAt(press.Down) is null
        && !isAboutAnother(press, held) && playmatInput.HasMissed(press.Down, static beside => isOnControl(beside) || sunAt(beside).Exists());

    private static bool isOnControl(InputSample sample) =>
        sample.Hit is { Hit.Object: var thing, Camera: var camera } && !camera.Exists() && thing.Exists()
        && (thing.GetComponentInParents<Selectable>().Exists() || thing.GetComponentInParents<CreateInputContext>() is not CreatePlaymatInputContext);

    private static bool isForSun(InputSample sample) => sunAt(sample) is var sun && sun.Exists() && sun.TakesCardBack;

    private static PhaseButton? sunAt(InputSample sample) =>
        sample.Hit is { Hit.Object: var thing } && thing.Exists() ? thing.GetComponentInParents<PhaseButton>() : null;

    /// <summary>Whether the player could do something with it instead.</summary>
    private bool canAct(EntityID entity) => selection.CurrentOffer switch
    {
        SelectionWithTargetsAndActionsNode offer => offer.SelectionsMap.ContainsKey(entity),
        MultipleSelectionWithTargetsNode fighters => fighters.Children.Any(unit => ((MultipleTargetInformationNode)unit).Source == entity),
        _ => false,
    };
}
