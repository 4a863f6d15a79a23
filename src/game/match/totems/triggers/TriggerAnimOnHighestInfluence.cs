/*
 * Follows one player's PlayerMana and fires a colour's trigger when that colour takes the lead
 * with a higher count than the one remembered. dirtyUpdate gets the leading colour and count from
 * highestOf, compares them with last, and sets or resets the configured triggers. highestOf reads
 * last as well, so last may only be replaced after both have used it.
 */
using vantrel.cards;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.totems.triggers;

/// <summary>Sets the trigger of a colour when a player has come to have more influence of it than of any before.</summary>
public sealed class TriggerAnimOnHighestInfluence : TotemTrigger<PlayerMana>
{
    [Authored]
    private HighestInfluenceTrigger[] triggers = [];

    /// <summary>
    /// Below zero, so that a top count of 0 can still pass the comparison in highestOf.
    /// </summary>
    private (Colors Type, int Count) last = (Colors.Colorless, -1);

    protected override PlayerMana find(EntityComponent player) => player.GetOne<PlayerMana>();

    protected override void dirtyUpdate()
    {
        var counts = Model!.ColorCounts;
        var present = highestOf(counts);

        if (present != last && !(isTickleMuted && player == Player.Player2))
        {
            foreach (var trigger in triggers)
            {
                if (trigger.InfluenceType == present.Type && counts.GetValueOrDefault(trigger.InfluenceType) >= trigger.Threshold)
                {
                    animator.SetTrigger(trigger.Trigger);
                }
                else
                {
                    animator.ResetTrigger(trigger.Trigger);
                }
            }
        }

        // Stored even while muted, so that a lead gained then isn't played later.
        last = present;
    }

    private (Colors Type, int Count) highestOf(IReadOnlyDictionary<Colors, int> counts)
    {
        // Without any counts the remembered lead goes back to 0, and later counts are measured
        // from there.
        if (counts.Count == 0)
        {
            return (Colors.Colorless, 0);
        }

        var top = counts.Values.Max();
        Colors[] candidates =
        [
            .. counts.Where(color => color.Value == top && Array.Exists(triggers, trigger => trigger.InfluenceType == color.Key && trigger.Threshold <= top))
                .Select(static color => color.Key),
        ];
        // A candidate has the top count and a trigger whose threshold it reaches. With last at red
        // 2, a top of 3 shared by blue and green picks one of them at random; if red is among the
        // candidates, last stays as it is, count included.
        return top <= last.Count || candidates.Length == 0 || candidates.Contains(last.Type) ? last : (Random.Shared.GetItems(candidates, 1)[0], top);
    }

    public sealed class HighestInfluenceTrigger
    {
        [Authored]
        public Colors InfluenceType { get; set; }

        /// <summary>The least influence that counts.</summary>
        [Authored]
        public int Threshold { get; set; }

        [Authored]
        public string Trigger { get; set; } = "";
    }
}
