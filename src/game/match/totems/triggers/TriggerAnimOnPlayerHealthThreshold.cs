/*
 * Compares a player's health with the value remembered from before and sets one of two triggers
 * when the threshold has been crossed. begin stores the starting health, so that the first update
 * has something to compare with.
 */
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.totems.triggers;

/// <summary>Sets a trigger when a player's health falls to a mark, and another one when it rises above it again.</summary>
public sealed class TriggerAnimOnPlayerHealthThreshold : TotemTrigger<Attribute<int?>>
{
    [Authored]
    private int healthThreshold;

    [Authored]
    private string belowThresholdTrigger = "";

    [Authored]
    private string aboveThresholdTrigger = "";

    private int lastHealth;

    private int health => Model!.Value ?? 0;

    protected override Attribute<int?> find(EntityComponent player) => player.GetAttribute(VantrelAttributes.Health);

    protected override void begin() => lastHealth = health;

    protected override void dirtyUpdate()
    {
        if (isTickleMuted && player == Player.Player2)
        {
            // lastHealth stays untouched here, so the first update after the mute compares with
            // the health from before it.
            return;
        }

        // Health equal to the threshold counts as below. With a threshold of 10, going from 11 to
        // 10 sets the lower trigger, from 10 to 11 the upper one, and from 9 to 10 neither.
        if (health > healthThreshold && lastHealth <= healthThreshold)
        {
            animator.SetTrigger(aboveThresholdTrigger);
        }
        else if (health <= healthThreshold && lastHealth > healthThreshold)
        {
            animator.SetTrigger(belowThresholdTrigger);
        }

        lastHealth = health;
    }
}
