namespace vrk.core.match.selection.messages;

public static class TargetPreferenceConversion
{
    /// <summary>How strongly to hint at what the server has such a preference for.</summary>
    public static TargetStrength PreferenceToStrength(this TargetPreference preference) => preference switch
    {
        TargetPreference.Optimal => TargetStrength.Strong,
        TargetPreference.ForcedAttacker => TargetStrength.Forced,
        TargetPreference.Depleted => TargetStrength.Depleted,
        TargetPreference.Super => TargetStrength.Super,
        TargetPreference.Negative => TargetStrength.Negative,

        // Hints are asked for in every frame: a preference that only newer servers know must not break them all.
        _ => TargetStrength.Weak,
    };

    /// <summary>The same for the first preference that names the entity. What the server says nothing of is as good as any.</summary>
    public static TargetStrength StrengthOf(this Tuple<EntityID, TargetPreference>[] preferences, EntityID entity)
    {
        foreach (var (preferred, preference) in preferences)
        {
            if (preferred == entity)
            {
                return preference.PreferenceToStrength();
            }
        }

        return TargetStrength.Strong;
    }
}
