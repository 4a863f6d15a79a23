using vrk.core.device;
using vrk.engine.drawing;

namespace vrk.core.localization.views;

/// <summary>Has the text on its object say something else on some kinds of device: one taps where others click.</summary>
public sealed class TextLocalizerByPlatform : Component
{
    [Authored]
    private List<PlatformToLocaleKeyPair> locPairs = [];

    protected override void OnCreated()
    {
        if (locPairs.Find(static pair => pair.Platform == PlatformUtil.CurrentPlatformAsString) is { } found)
        {
            this.GetComponentOrThrow<Text>().Key = found.LocaleKey;
        }
    }

    public sealed class PlatformToLocaleKeyPair
    {
        /// <summary>Such as "Phone".</summary>
        [Authored]
        public string Platform = "";

        [Authored]
        public string LocaleKey = "";
    }
}
