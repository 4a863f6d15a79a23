using System.Collections.Immutable;
using vantrel.platform;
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
    public static bool IsLowQuality => VantrelPlatformUtil.CurrentPlatformIsMobile
        ? Engine.Current.Drawing.QualityLevel != (int)MobileGraphicsQualityLevels.MobileHigh
        : Engine.Current.Drawing.QualityLevel == (int)DesktopGraphicsQualityLevels.Low;

    /// <summary>What players can choose on this kind of device, the least first.</summary>
    public static ImmutableArray<string> Choices => VantrelPlatformUtil.CurrentPlatformIsMobile
        ? [.. getAvailableMobileQualityLevels().Select(static level => EnumUtil.GetName(level))]
        : EnumUtil.Names<DesktopGraphicsQualityLevels>();

    private static bool hasGraphicsCard => Engine.Current.Host.Machine.Facts.HasGraphicsCard;

    public static void Apply(string qualityName) => QualityUtil.Apply(
        VantrelPlatformUtil.CurrentPlatformIsMobile ? (int)getMobileQualityLevelByString(qualityName) : (int)getQualityLevelByString(qualityName));

    /// <summary>The one of the <see cref="Choices"/> that a stored name stands for.</summary>
    public static string ChoiceFor(string qualityName) => VantrelPlatformUtil.CurrentPlatformIsMobile
        ? EnumUtil.GetName(getMobileQualityLevelByString(qualityName))
        : EnumUtil.GetName(getQualityLevelByString(qualityName));

    public static MobileGraphicsQualityLevels AutoDetectMobileSettings() =>
        hasGraphicsCard ? MobileGraphicsQualityLevels.MobileHigh : MobileGraphicsQualityLevels.MobileLow;

    /// <summary>An unknown name gives what the machine can do.</summary>
    public static MobileGraphicsQualityLevels getMobileQualityLevelByString(string qualityName) => parse(qualityName, AutoDetectMobileSettings());

    /// <inheritdoc cref="getMobileQualityLevelByString"/>
    public static DesktopGraphicsQualityLevels getQualityLevelByString(string qualityName) =>
        parse(qualityName, hasGraphicsCard ? DesktopGraphicsQualityLevels.High : DesktopGraphicsQualityLevels.Low);

    private static IEnumerable<MobileGraphicsQualityLevels> getAvailableMobileQualityLevels() => hasGraphicsCard
        ? [MobileGraphicsQualityLevels.MobileLow, MobileGraphicsQualityLevels.MobileMedium, MobileGraphicsQualityLevels.MobileHigh]
        : [MobileGraphicsQualityLevels.MobileLow];

    private static T parse<T>(string qualityName, T automatic)
        where T : struct, Enum
    {
        if (EnumUtil.TryParse(qualityName, out T level))
        {
            return level;
        }

        if (qualityName != auto)
        {
            Log.Error($"There is no graphics quality \"{qualityName}\".");
        }

        return automatic;
    }
}
