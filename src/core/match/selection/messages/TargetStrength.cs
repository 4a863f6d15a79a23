/*
 * Grades targets for hints; PreferenceToStrength maps by name because the numbers differ: Depleted
 * is 3 in TargetPreference but 5 here.
 */
namespace vrk.core.match.selection.messages;

/// <summary>How good a target is.</summary>
[TextKey("vantrel.enums.TargetStrength")]
public enum TargetStrength
{
    Strong = 0,
    Weak = 1,
    Negative = 2,
    Forced = 3,
    Enhanced = 4,
    Depleted = 5,
    Super = 6,
    CanAutoSelect = 7,
    Any = 8,
    ForcedAttacker = 9,
}
