/*
 * Keeps a table of opponents in step with the gauntlet's status, and rebuilds it when Status is
 * set to another object.
 */
using vantrel.campaigns.nodes;

namespace vantrel.runs.gauntlet;

/// <summary>The opponents of a gauntlet.</summary>
public sealed class SurvivalStatusData : StatusData
{
    private Dictionary<int, OpponentDisplayData> opponents = [];

    /// <summary>Null without a gauntlet.</summary>
    public SurvivalStatus? Status
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                // Keys are places in the line, from 0. An opponent marked Lost counts one loss,
                // others none; a null status empties the table.
                opponents = value?.Opponents.Index().ToDictionary(static one => one.Index, static one => new OpponentDisplayData(
                    one.Item.Status, one.Item.Name, one.Item.Image, one.Index, one.Item.Status == OpponentStatus.Lost ? 1 : 0)) ?? [];
            }
        }
    }

    public override IReadOnlyDictionary<int, OpponentDisplayData> OpponentStatuses => opponents;
}
