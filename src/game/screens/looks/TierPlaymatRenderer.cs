/*
 * Keeps at most one of four signs active, chosen from the league and tier in the model; in the
 * master league the sign also gets the score as its text.
 */
using System.Globalization;
using vantrel.leagues;
using vrk.engine.drawing;

namespace vantrel.looks;

/// <summary>Shows on the board how far its player has come in their league.</summary>
public sealed class TierPlaymatRenderer : Subscriber<LeagueStatusData>
{
    [Authored]
    private SceneObject tier1 = null!;

    [Authored]
    private SceneObject tier2 = null!;

    [Authored]
    private SceneObject tier3 = null!;

    /// <summary>Has a text for the player's place.</summary>
    [Authored]
    private SceneObject master = null!;

    protected override void start() => show(null);

    protected override void modelChanged()
    {
        var tier = Model!.Tier;

        if (tier.League == League.Master)
        {
            show(master);
            master.GetComponentInChildren<Text>()!.Value = tier.Score.ToString(CultureInfo.CurrentCulture);
        }
        else
        {
            // Any other tier gives null, which matches no sign, so all four are hidden.
            show(tier.Tier switch { 1 => tier1, 2 => tier2, 3 => tier3, _ => null });
        }
    }

    private void show(SceneObject? shown)
    {
        // All are set each time, so going from tier 2 to 3 also switches the old sign off.
        foreach (var sign in (ReadOnlySpan<SceneObject>)[tier1, tier2, tier3, master])
        {
            sign.SetActive(sign == shown);
        }
    }
}
