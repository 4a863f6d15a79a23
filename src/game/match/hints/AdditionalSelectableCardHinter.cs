/*
 * Moves a pointer object to whatever the EventSystem has selected, and shows it only for cards
 * that isMeant accepts. Each frame compares the selection with the cached one; only a change
 * decides anew whether the pointer is seen and plays its animation, while its position is followed
 * in every frame.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.match;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.match.hints;

/// <summary>Points at the card that keys or a gamepad have selected, unless it is in play.</summary>
public sealed class AdditionalSelectableCardHinter : Component
{
    [Authored]
    private SceneObject hinter = null!;

    /// <summary>What the pointer's animator plays for each card anew.</summary>
    [Authored]
    private string hintAnimationName = "";

    private SceneObject? cachedSelected;

    protected override void OnStarted() => hinter.SetActive(false);

    protected override void OnFrame()
    {
        var selected = EventSystem.Current.Exists() ? EventSystem.Current.Selected : null;

        // Keeps the component lookup and the start of the animation to one per selection. Losing
        // the selection is a change too, and hides the pointer.
        if (selected != cachedSelected)
        {
            cachedSelected = selected;
            point(selected.Exists() && selected.GetComponent<SubscriptionProvider>() is var provider && provider.Exists() && isMeant(provider.Data));
        }

        // Outside the check above, because a selected object can move while it stays selected.
        if (selected.Exists())
        {
            hinter.Transform.Position = selected.Transform.Position;
        }
    }

    /// <summary>
    /// An entity is judged as one, even if it has an archetype too: it must be a card, and missing
    /// EntityInPlayData counts as not in play. The archetype decides only where there is no entity.
    /// Cards with the Social source are refused in either case.
    /// </summary>
    private static bool isMeant(DataComposition? card) =>
        card is not null && card.TryGetOne<ArchetypeSourceData>()?.Source != ArchetypeSourceData.Sources.Social
        && (card.TryGetOne<EntityComponent>() is { } entity
            ? EntityUtil.IsCard(entity) && EntityInPlayData.Get(card) is not { InPlay: true }
            : card.TryGetOne<ArchetypeComponent>() is { } archetype && ArchetypeUtil.IsCard(archetype));

    private void point(bool isCard)
    {
        hinter.SetActive(isCard);

        if (isCard && hintAnimationName.Length > 0 && hinter.TryGetComponent<Animator>(out var animator))
        {
            animator.Play(hintAnimationName);
        }
    }
}
