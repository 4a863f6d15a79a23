/*
 * Turns the statuses of a card into panels, coloured by which authored list names them; a status
 * in neither list gets none. Silence is read from the suppressed effects instead and needs no
 * list.
 */
using vantrel.cards.data;

namespace vantrel.cards.panels;

/// <summary>Explains what a card in play is: stunned, say, or silenced.</summary>
public sealed class StatusHangerProvider : HangerProvider
{
    [Authored]
    private Color beneficialColor;

    [Authored]
    private Color harmfulColor;

    [Authored]
    private List<string> hangableBeneficialStatuses = [];

    [Authored]
    private List<string> hangableHarmfulStatuses = [];

    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (!mozTarget.TryGetOne(out CardStatusData? statuses))
        {
            return;
        }

        // A status that the card has twice is explained once.
        foreach (var status in statuses.CardStatuses.Distinct())
        {
            // This list is asked first, so a status in both counts as beneficial.
            if (hangableBeneficialStatuses.Contains(status))
            {
                explain(hangers, explanationOf(status), HangerEntry.Status, beneficialColor);
            }
            else if (hangableHarmfulStatuses.Contains(status))
            {
                explain(hangers, explanationOf(status), HangerEntry.Status, harmfulColor);
            }
        }

        if (statuses.SuppressEffects.Contains("Silenced"))
        {
            explain(hangers, explanationOf("silence"), HangerEntry.Status, harmfulColor);
        }
    }
}
