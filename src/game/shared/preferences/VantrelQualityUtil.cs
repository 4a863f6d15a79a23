using vrk.core.video;

namespace vantrel.preferences;

/// <summary>Turns the player's choice of a graphics quality into what the engine draws.</summary>
public static class VantrelQualityUtil
{
    /// <summary>Leaves the choice to the machine.</summary>
    private const string auto = "Auto";

    /// <summary>The choices that players of this client have. Their numbers are those of the engine's levels.</summary>
    public enum DesktopGraphicsQualityLevels
    {
        Low = 0,
        High = 1,
    }

    /// <summary>What content calls the engine's levels.</summary>
    public enum MobileGraphicsQualityLevels
    {
        MobileLow = 0,
        MobileHigh = 1,
        MobileMedium = 2,
    }

    /// <summary>For content that tells the levels of all devices apart: those of the engine count from 2 on.</summary>
    public enum InspectorGraphicsQualityLevels
    {
        Low = 0,
        High = 1,
        MobileLow = 2,
        MobileHigh = 3,
        MobileMedium = 4,
    }

    /// <summary>Whether effects should be as cheap as they can.</summary>
    public static bool IsLowQuality => Engine.Current.Drawing.QualityLevel == (int)DesktopGraphicsQualityLevels.Low;

    public static void Apply(string qualityName) => QualityUtil.Apply((int)getQualityLevelByString(qualityName));

    /// <summary>An unknown name gives what the machine can do.</summary>
    public static DesktopGraphicsQualityLevels getQualityLevelByString(string qualityName)
    {
        if (EnumUtil.TryParse(qualityName, out DesktopGraphicsQualityLevels level))
        {
            return level;
        }

        if (qualityName != auto)
        {
            Log.Error($"There is no graphics quality \"{qualityName}\".");
        }

        return Engine.Current.Host.Machine.Facts.HasGraphicsCard ? DesktopGraphicsQualityLevels.High : DesktopGraphicsQualityLevels.Low;
    }
}
