using vantrel.match;
using vantrel.navigation;

namespace vantrel.tips;

/// <summary>On which screen a tip about a card comes, and in which matches against the computer.</summary>
public sealed class SceneStateTipQualifier
{
    [JsonName("scene")]
    public string Scene { get; set; } = "";

    /// <summary>What is compared and how, as in "solitaireID_notIn"; empty if the screen is enough.</summary>
    [JsonName("condition")]
    public string Condition { get; set; } = "";

    [JsonName("values")]
    public string[] Values { get; set; } = [];

    private bool notInCondition => Condition.Split('_') is [_, "notIn", ..];

    /// <summary>The last one that can be judged decides.</summary>
    public static bool Hold(IEnumerable<SceneStateTipQualifier> qualifiers) => qualifiers.Select(static one => one.holds()).LastOrDefault(static verdict => verdict is not null) ?? true;

    private bool? holds()
    {
        var isHere = VtrScenesUtil.GetVtrSceneBySceneName(Scene) is var scene && scene == VtrScenesUtil.GetCurrentVtrScene();

        if (Condition.Length == 0 || !isHere)
        {
            return Condition.Length == 0 ? isHere : notInCondition;
        }

        if (scene != VtrScenes.Playmat || Condition is not ("solitaireID_in" or "solitaireID_notIn"))
        {
            Log.Error($"Cannot handle qualifier \"{Condition}\" of a tip in scene {Scene}.");
            return null;
        }

        var match = Finder.TryFind(out ICurrentMatch? current) ? current.SolitaireID?.ToString() : null;
        return Values.Contains(match, StringComparer.OrdinalIgnoreCase) != notInCondition;
    }
}
