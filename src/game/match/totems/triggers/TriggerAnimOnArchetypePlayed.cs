/*
 * Watches the children of both players' fields and fires the animator triggers configured for a
 * card that has newly appeared there. OnStarted finds the two fields or turns the component off,
 * OnFrame compares versions and works out which children are new, and answer picks one of them.
 * The cached version and card list carry the last seen board from one frame to the next.
 */
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.match.emotes;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.totems.triggers;

/// <summary>Sets a trigger when one of certain cards comes to stand on the board, on whichever side.</summary>
public sealed class TriggerAnimOnArchetypePlayed : Component
{
    [Authored]
    private Animator animator = null!;

    /// <summary>Whose totem it is.</summary>
    [Authored]
    private Player player;

    [Authored]
    private ArchetypePlayedTrigger[] triggers = [];

    private EntityComponent? playerOneField;
    private EntityComponent? playerTwoField;
    private List<EntityComponent> cachedFieldEntities = [];
    private ulong cachedVersion;
    private MutedContext? muted;

    protected override void OnStarted()
    {
        muted = ContextObjectUtil.GetContextObjectByComponent<MutedContext>(VantrelEmoteProcessor.ContextName);

        if (Finder.TryFind(out AnimationMatchData? match) && match.Entities is { Player1.Field: { } one, Player2.Field: { } two })
        {
            (playerOneField, playerTwoField) = (one, two);
        }
        else
        {
            Enabled = false;
        }
    }

    protected override void OnFrame()
    {
        // One sum stands for both fields, so a change of either is noticed as long as versions
        // only rise.
        if (playerOneField!.Version + playerTwoField!.Version is var version && version != cachedVersion)
        {
            cachedVersion = version;
            List<EntityComponent> present = [.. playerOneField.Children, .. playerTwoField.Children];
            // Reversed so that later children are tried first, and player two's before player
            // one's: with a and b new on field one and c on field two, the order is c, b, a.
            answer(present.Except(cachedFieldEntities).Reverse());
            cachedFieldEntities = present;
        }
    }

    /// <summary>The last one that counts decides alone.</summary>
    private void answer(IEnumerable<EntityComponent> newest)
    {
        foreach (var card in newest)
        {
            var key = card.GetAttribute(VantrelAttributes.ArchID).Value?.ToString() ?? "";

            // While totems are muted, one of player two answers to nothing, and one of player one
            // passes over cards that stand on player two's field.
            if (!Array.Exists(triggers, trigger => trigger.ArchetypeIDs.Contains(key))
                || (muted is { TickleMuted: true } && (player == Player.Player2 || playerTwoField!.Children.Contains(card))))
            {
                continue;
            }

            foreach (var trigger in triggers)
            {
                if (trigger.ArchetypeIDs.Contains(key))
                {
                    animator.SetTrigger(trigger.Trigger);
                }
                else
                {
                    // Clears what an earlier card may have left pending, so that only this card's
                    // triggers stay set.
                    animator.ResetTrigger(trigger.Trigger);
                }
            }

            return;
        }
    }

    public sealed class ArchetypePlayedTrigger
    {
        [Authored]
        public List<string> ArchetypeIDs { get; } = [];

        [Authored]
        public string Trigger { get; set; } = "";
    }
}
