using vantrel.tournaments.data;
using vantrel.ui.lists;
using vrk.engine.animation;

namespace vantrel.tournaments.run;

/// <summary>
/// Shows what a run has and what it can have, side by side: a step for each win, or a heart for each loss that it takes. Nothing where there is no
/// such limit.
/// </summary>
public sealed class RunSteps : Subscriber<TournamentProgressData>
{
    private readonly ShownCopies shown = [];

    /// <summary>For a win that the player has, or a heart that is left.</summary>
    [Authored]
    private SceneObject full = null!;

    [Authored]
    private SceneObject spent = null!;

    /// <summary>Whether it is about losses.</summary>
    [Authored]
    private bool hearts;

    /// <summary>Whether nothing shows before the player has entered.</summary>
    [Authored]
    private bool onlyInRun;

    protected override void modelChanged()
    {
        shown.Clear();
        var rules = Model!.GetOne<TournamentRoundData>();

        if (onlyInRun && !Model.IsParticipating)
        {
            return;
        }

        var all = hearts ? rules.MaxLosses : rules.MaxWins > 0 ? rules.MaxWins : rules.MaxGames;
        var count = Math.Max(0, hearts ? all - Math.Max(0, Model.CurrentRoundLosses) : Model.RoundWins);

        for (var i = 0; i < all; i++)
        {
            shown.Add(i < count ? full : spent, Transform);
        }

        // The one that the last match has cost breaks.
        if (hearts && count < all && Model.TryGetOne<TournamentGameHistoryData>()?.HasJustWon == false)
        {
            shown[count].GetComponentOrThrow<Animator>().SetTrigger("Break");
        }
    }
}
