using vrk.core.application;

namespace vrk.core.video;

public static class QualityUtil
{
    /// <summary>Changes how much is drawn for looks alone.</summary>
    /// <returns>Whether that is new.</returns>
    public static bool Apply(int qualityLevel)
    {
        var drawing = Engine.Current.Drawing;

        if (VRKApplication.isEditor || drawing.QualityLevel == qualityLevel)
        {
            return false;
        }

        drawing.QualityLevel = qualityLevel;
        return true;
    }
}
