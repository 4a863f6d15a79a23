namespace vantrel.localization.overrides;

/// <summary>Removes what some languages do without.</summary>
public sealed class LocaleOverrideDestroyObject : LocaleOverrideBasic
{
    public void DestroyObject(SceneObject unwanted) => unwanted.Destroy();
}
