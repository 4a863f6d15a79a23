using System.Collections;
using vantrel.preferences;
using vantrel.util;
using vrk.core.commands;

namespace vantrel.init;

/// <summary>Tells the engine how this game wants to run. Once per process.</summary>
public sealed class InitKorrinSettings : Command
{
    private const int frameRate = 30;

    protected override IEnumerator execute()
    {
        Engine.Current.Clock.TargetFrameRate = frameRate;
        VantrelQualityUtil.Apply(Prefs.Instance.QualityLevel);
        yield break;
    }
}
