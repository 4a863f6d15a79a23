using vantrel.match;
using vantrel.navigation;

namespace vantrel.tips;

/// <summary>On which screen a tip about a card comes, and in which matches against the computer.</summary>
public sealed class SceneStateTipQualifier
{
    [JsonName("scene")]
    public string? Scene { get; set; }

    /// <summary>What is compared and how, as in "solitaireID_notIn"; nothing if the screen is enough.</summary>
    [JsonName("condition")]
    public string? Condition { get; set; }

    [JsonName("values")]
    public string[]? Values { get; set; }

    /// <summary>The last one that can be judged decides.</summary>
    public static bool Hold(IEnumerable<SceneStateTipQualifier> qualifiers) =>
        qualifiers.Select(static one => one.holds()).LastOrDefault(static verdict => verdict is not null) ?? true;

    private bool? holds()
    {
        var isHere = VtrScenesUtil.GetVtrSceneBySceneName(Scene ?? "") is var scene && scene == VtrScenesUtil.GetCurrentVtrScene();

        if (string.IsNullOrEmpty(Condition))
        {
            return isHere;
        }

        if (Condition.Split('_') is not [_, var relation, ..] || (isHere && scene != VtrScenes.Playmat))
        {
            complain();
            return null;
        }

        if (!isHere)
        {
            return relation == "notIn";
        }

        if (Condition is not ("solitaireID_in" or "solitaireID_notIn"))
        {
            complain();
            return true;
        }

        var match = Finder.TryFind(out ICurrentMatch? current) ? current.SolitaireID?.ToString() : null;
        return (Values ?? []).Contains(match, StringComparer.OrdinalIgnoreCase) != (relation == "notIn");

        void complain() => Log.Error($"Cannot handle qualifier \"{Condition}\" of a tip in scene {Scene}.");
    }
}
