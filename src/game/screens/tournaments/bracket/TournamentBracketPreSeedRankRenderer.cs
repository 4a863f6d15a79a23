/*
 * Writes a player's seed into a text field, and hides the field if the seed is null.
 */
using System.Globalization;
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.bracket;

/// <summary>Says from which place somebody has begun. Hidden where nobody knows.</summary>
public sealed class TournamentBracketPreSeedRankRenderer : Subscriber<TournamentMatchPlayerData>
{
    [Authored]
    private Text textField = null!;

    /// <summary>
    /// Hides the field only while there is no model, so a seed that is already shown isn't lost.
    /// </summary>
    protected override void start()
    {
        if (Model is null)
        {
            textField.SetActive(false);
        }
    }

    protected override void modelChanged()
    {
        textField.SetActive(Model!.PreSeedRank is not null);
        textField.Value = Model.PreSeedRank?.ToString(CultureInfo.CurrentCulture) ?? "";
    }
}
