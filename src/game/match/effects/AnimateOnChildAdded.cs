using vantrel.cards.data;
using vantrel.match.sequences.replay;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.effects;

/// <summary>Has the animator beside it show that a card has come to a pile, by the card's type.</summary>
public sealed class AnimateOnChildAdded : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private string triggerName = "Play";

    /// <summary>Whether new cards come first and not last.</summary>
    [Authored]
    private bool useFirst;

    /// <summary>Whether nothing is shown while the board only turns back.</summary>
    [Authored]
    private bool isReplaySensitive = true;

    /// <summary>Only out of this state.</summary>
    [Authored]
    private string baseState = "Idle";

    [Authored]
    private List<AnimationLevel> levels = [];

    [Authored]
    private float defaultLevel = 0.5f;

    private Animator animator = null!;
    private AnimateReplaying? replay;
    private int knownCount = int.MaxValue;

    protected override void start()
    {
        animator = Object.GetComponent<Animator>()!;
        replay = isReplaySensitive ? Finder.TryFind<AnimateReplaying>() : null;
    }

    protected override void dirtyUpdate()
    {
        var cards = Model!.Children;
        var hasCome = cards.Count > knownCount;
        knownCount = cards.Count;

        if (hasCome && !(replay.Exists() && replay.Transitioning) && animator.GetState().Name == baseState)
        {
            animator.SetFloat("VoidLevel", findLevel(cards[useFirst ? 0 : ^1]));
            animator.SetTrigger(triggerName);
        }
    }

    private float findLevel(EntityComponent card) =>
        card.TryGetOne<CardTypeData>()?.CardType is not { } type ? 0 : levels.Find(level => level.Name == type)?.Level ?? defaultLevel;
}
