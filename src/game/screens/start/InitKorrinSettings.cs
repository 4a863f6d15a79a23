using System.Collections;
using vantrel.preferences;

namespace vantrel.start;

/// <summary>Tells the engine how this game wants to run.</summary>
public sealed class InitKorrinSettings : Command
{
    protected override IEnumerator execute()
    {
        VantrelQualityUtil.Apply(Prefs.Instance.QualityLevel);
        yield break;
    }
}
