namespace vantrel.match.effects.targeted;

/// <summary>Lets what shows at the source of an ability choose where the ability starts.</summary>
public class TargetEffectOverrides : Component
{
    /// <summary>In the world; null for the middle of the source.</summary>
    public Vector3? SourcePositionOverride { get; set; }
}
