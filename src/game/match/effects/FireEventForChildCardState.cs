/*
 * Two steps work together here through cachedCard. When the pile or one of its cards has a new
 * version, dirtyUpdate picks the card to watch; UpdateCards then tests that card against the
 * conditions, with the way it is shown, and invokes the event if the result differs from the last
 * one. Registering with the RendererManager while enabled ties the second step to rendering.
 */
using vantrel.match.effects.conditions;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.effects;

/// <summary>Says whether one card of a pile meets all conditions that stand beside this component, each time that this changes.</summary>
public sealed class FireEventForChildCardState : VersionedSubscriber<EntityComponent>, IRenderRequester
{
    private readonly List<EffectCondition> effectConditions = [];

    [Authored]
    private SceneEvent<bool> conditionalEvent = new();

    /// <summary>Which of the cards, from 0.</summary>
    [Authored]
    private int childIndex;

    [Authored]
    private bool checkFromEnd;

    /// <summary>Whether cards that the player doesn't know are passed over.</summary>
    [Authored]
    private bool onlyCheckIntroduced = true;

    /// <summary>Whether nothing more is said about a card until another one takes its place, or <see cref="ResetFiredState"/>.</summary>
    [Authored]
    private bool fireOncePerCard;

    /// <summary>What holds where there is no such card, or it isn't shown.</summary>
    [Authored]
    private bool defaultState;

    private EntityComponent? cachedCard;
    /// <summary>
    /// Stays false unless fireOncePerCard is set, so otherwise each change is told.
    /// </summary>
    private bool hasFiredForCurrentCard;
    /// <summary>
    /// Starts as false, so a first result of false invokes nothing.
    /// </summary>
    private bool lastState;

    public int Layer => (int)MatchCardLayer.Hint;

    protected override ulong version
    {
        get
        {
            // The versions of the children are added so that a change in a card counts as one of
            // the pile.
            var sum = Model!.Version;

            for (var i = 0; i < Model.Children.Count; i++)
            {
                sum += Model.Children[i].Version;
            }

            return sum;
        }
    }

    /// <summary>
    /// Invokes nothing by itself: the state has to change again after this.
    /// </summary>
    public void ResetFiredState() => hasFiredForCurrentCard = false;

    public void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var state = cachedCard?.Composition is { } card && cards.TryGetValue(card, out var shown) && shown is VantrelMatchConfiguration configuration
            ? meetsAll(cachedCard, configuration)
            : defaultState;

        if (state != lastState && !hasFiredForCurrentCard)
        {
            hasFiredForCurrentCard = fireOncePerCard;
            conditionalEvent.Invoke(state);
        }

        // Kept even when the event was held back, so a change missed that way isn't told later.
        lastState = state;
    }

    protected override void start()
    {
        Object.GetComponents(effectConditions);

        if (childIndex < 0)
        {
            Log.Error($"Invalid child index on {nameof(FireEventForChildCardState)}: {childIndex}; defaulting to 0.", this);
            childIndex = 0;
        }
    }

    protected override void onEnable()
    {
        base.onEnable();
        Finder.FindOrThrow<RendererManager>().Register(this);
    }

    protected override void onDisable()
    {
        base.onDisable();

        if (Finder.TryFind(out RendererManager? manager))
        {
            manager.Unregister(this);
        }
    }

    protected override void dirtyUpdate()
    {
        var chosen = findCard();

        if (chosen != cachedCard)
        {
            cachedCard = chosen;
            // Another card, or none, may be told about again, but lastState stays, so an equal
            // result remains silent.
            hasFiredForCurrentCard = false;
        }
    }

    private EntityComponent? findCard()
    {
        var cards = Model?.Children ?? [];
        var before = childIndex;

        for (var i = 0; i < cards.Count; i++)
        {
            var card = cards[checkFromEnd ? cards.Count - 1 - i : i];

            // The count goes down only for cards that qualify. With childIndex 1 and the cards
            // unknown, A, B, this finds B, or A when checkFromEnd is set.
            if ((card.Introduced || !onlyCheckIntroduced) && before-- == 0)
            {
                return card;
            }
        }

        return null;
    }

    private bool meetsAll(EntityComponent card, VantrelMatchConfiguration configuration)
    {
        // Without any conditions the card passes.
        foreach (var condition in effectConditions)
        {
            if (!condition.Applies(card, configuration))
            {
                return false;
            }
        }

        return true;
    }
}
