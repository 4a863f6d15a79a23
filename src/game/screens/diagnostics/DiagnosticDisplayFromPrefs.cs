using vantrel.preferences;
using vrk.core.diagnostics;

namespace vantrel.diagnostics;

/// <summary>Figures for testers, which only exist where the configuration allows them.</summary>
public sealed class DiagnosticDisplayFromPrefs : TextDiagnosticDisplay
{
    protected override void visibilityChanged()
    {
        if (Prefs.Instance.AllowDiagnostics)
        {
            base.visibilityChanged();
        }
        else
        {
            Object.Destroy();
        }
    }
}
