using vantrel.preferences;

namespace vantrel.login;

/// <summary>Hides its object everywhere but in the edition of one region.</summary>
public sealed class ShowInRegionalEdition : Component
{
    protected override void OnCreated() => this.SetActive(Prefs.Instance.IsOSLBuild);
}
