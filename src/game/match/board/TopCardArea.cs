using vantrel.match.combat;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>
/// Shows only the uppermost card of a pile that has arrived. Another area of a lower layer places the cards and hides them.
/// </summary>
public sealed class TopCardArea : CardArea
{
    /// <summary>Whether the card below is seen while another comes.</summary>
    [Authored]
    private bool showSubsequentDuringAnimation = true;

    /// <summary>Whether the card may be marked as one that can be chosen.</summary>
    [Authored]
    private bool showHinting = true;

    private DeathPredictor deathPredictor = null!;

    protected override void start() => deathPredictor = Finder.FindOrThrow<DeathPredictor>();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (!all[i].TryGetOne(out EntityComponent? entity) || isTemporary(all[i]))
            {
                continue;
            }

            var card = (VantrelMatchConfiguration)getConfig(cards, all[i]);

            if (deathPredictor.IsWaitingForReconcile(entity))
            {
                countAsMoving();
            }
            else if (card.MotionData!.AtRest)
            {
                card.Show = ShowCards && (showSubsequentDuringAnimation || i == all.Count - 1);
                card.Hintable = showHinting;
                return;
            }
        }
    }
}
