/*
 * Builds the list of card backs once at the start, begins at the one that the account has
 * selected, and then moves an index through it one step per button press. A move runs as a step
 * task: it plays the animation first and refills the left, right and middle slots from the index
 * afterwards. The middle one also goes into the SelectedData that the provider on this object
 * holds. Nothing here writes the choice back to the account.
 */
using System.Collections;
using vantrel.animation;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.looks.customizer;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.looks.carousel;

/// <summary>Shows the player's card backs one after the other, between the one before and the one that follows.</summary>
public sealed class CardBackSelectionArea : Component
{
    public const string PREVIEW_TAG = PlaymatCustomizerController.PreviewTag;

    /// <summary>
    /// Stands for an empty place; comparing with this one instance tells whether a slot has a card
    /// back.
    /// </summary>
    private static readonly DataComposition nothing = new(new BasicImage());

    private readonly List<DataComposition> ownedCardBacks = [];

    [Authored]
    private SubscriptionProvider right = null!;

    [Authored]
    private SubscriptionProvider left = null!;

    [Authored]
    private SubscriptionProvider selected = null!;

    /// <summary>Has the one that comes into sight while all move.</summary>
    [Authored]
    private SubscriptionProvider transitionSlot = null!;

    [Authored]
    private List<Button> leftButtons = [];

    [Authored]
    private List<Button> rightButtons = [];

    [Authored]
    private TriggeredBlockingAnimation forwardAnimation = null!;

    [Authored]
    private TriggeredBlockingAnimation backwardAnimation = null!;

    private readonly SelectedData chosen = new();
    private int index;
    private StepTask? moving;

    public void Event_MoveLeft() => move(-1);

    public void Event_MoveRight() => move(1);

    protected override void OnStarted()
    {
        var collection = Collection.Find();
        // A back is listed if the player owns at least one or its product has the preview tag.
        // Those without a sort order count as 0.
        ownedCardBacks.AddRange(Archetypes.Find().GetArchetypesWithMatchingAttribute(VantrelAttributes.ProductType, ProductTypes.Sleeve)
            .Where(back => collection.GetTotalCount(back.ArchetypeID) > 0 || back.TryGetOne<ProductData>()?.ProductTags.Contains(PREVIEW_TAG) == true)
            .OrderBy(static back => back.GetAttribute(VantrelAttributes.SortOrder).Value ?? 0)
            .Select(static back => back.Composition!));

        if (AccountProvider.Find().Account.GetAttribute(VantrelAttributes.SelectedCardBack).Value is { } current)
        {
            index = ownedCardBacks.FindIndex(back => back.GetOne<ArchetypeComponent>().ArchetypeID == current);

            // FindIndex gives -1 if the selected back isn't listed. A player without a selection
            // skips all this and begins at 0.
            if (index < 0)
            {
                Log.Error($"Unable to find the card back with id {current} in the list of card backs. Defaulting to the first in the list for display!", this);
                index = 0;
            }
        }

        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(chosen);
        leftButtons.ForEach(button => button.OnClick.AddListener(Event_MoveLeft));
        rightButtons.ForEach(button => button.OnClick.AddListener(Event_MoveRight));
        StartTask(show(0));
    }

    private void move(int offset)
    {
        // A press does nothing while a move is still running or when there is no back on that
        // side.
        if (moving is not { IsEnded: false } && at(index + offset) != nothing)
        {
            index += offset;
            moving = StartTask(show(offset));
        }
    }

    /// <summary>
    /// Places outside the list, -1 included, give the empty one, so callers needn't check the ends.
    /// </summary>
    private DataComposition at(int place) => ownedCardBacks.ElementAtOrDefault(place) ?? nothing;

    private IEnumerator show(int offset)
    {
        if (offset != 0)
        {
            // The index has already moved: going right from 3 it is 4 here, so the slot gets
            // number 5, the new right neighbour.
            fill(transitionSlot, at(index + offset));
            yield return (offset > 0 ? forwardAnimation : backwardAnimation).TriggerAndBlock();
        }

        fill(transitionSlot, nothing);
        fill(left, at(index - 1));
        fill(right, at(index + 1));
        leftButtons.ForEach(button => button.Object.SetActive(at(index - 1) != nothing));
        rightButtons.ForEach(button => button.Object.SetActive(at(index + 1) != nothing));
        selected.Data = at(index);
        chosen.Selected = at(index);
        this.GetComponentOrThrow<Animator>().SetTrigger("Idle");
    }

    private static void fill(SubscriptionProvider slot, DataComposition back)
    {
        slot.Data = back;
        slot.Object.SetActive(back != nothing);
    }
}
