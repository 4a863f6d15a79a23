using System.Collections;
using vantrel.preferences;

namespace vantrel.start;

/// <summary>Tells the engine how this game wants to run.</summary>
public sealed class InitKorrinSettings : Command
{
    protected override IEnumerator execute()
    {
        VantrelQualityUtil.Apply(Prefs.Instance.QualityLevel);
        Engine.Current.Drawing.HasShadows = Prefs.Instance.EnableShadows;
        yield break;
    }
}
