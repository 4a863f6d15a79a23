using vrk.engine.drawing;

namespace vantrel.quests.views;

/// <summary>Shows the chests of a day's wins in a row: those that the player has with a tick, the next one in colour, and later ones pale.</summary>
public sealed class StreakRenderer : Subscriber<StreakData>
{
    /// <summary>One for each win.</summary>
    [Authored]
    private Art[] winRenderers = [];

    /// <summary>The ticks, in the same order.</summary>
    [Authored]
    private SceneObject[] checks = [];

    protected override void modelChanged()
    {
        for (var i = 0; i < winRenderers.Length; i++)
        {
            var isThere = i < Model!.Configuration.Count;
            winRenderers[i].SetActive(isThere);
            checks[i].SetActive(isThere && i < Model.Progress);

            if (isThere)
            {
                winRenderers[i].Of = getImageName(Model.Configuration[i]);
                winRenderers[i].Tint = i <= Model.Progress ? Color.White : Color.White with { A = 0.4f };
            }
        }
    }

    private static string getImageName(string chest) => chest switch
    {
        "Bronze" or "DoubleBronze" => "chest/fire/reward-chest-bronze",
        "Silver" => "chest/none/reward-chest-silver",
        "VantrelBux" => "chest/time/reward-chest-entitlement",
        _ => "chest/primal/reward-chest-default",
    };
}
