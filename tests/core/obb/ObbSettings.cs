/*
 * Answers the expansion file check with fixed values, except for the address, which the scene's
 * XML sets through the url attribute. The downloaded flag is kept in the preferences as 0 or 1, so
 * it does not depend on this component's lifetime.
 */
using System.Collections;
using vrk.core.obb;

namespace vrk.core.tests.obb;

/// <summary>The settings of a program that gets its expansion file from a host of the test's.</summary>
public sealed class ObbSettings : Component, IObbConfiguration
{
    [Authored]
    private string url = "";

    public GetObbAssetUrlCommand GetObbAssetUrl => new Known(url);

    public string ClientVersion => "1.2.345";

    public string AndroidStartupScene => "Startup";

    public string NonAndroidStartupScene => "";

    public bool ObbDownloaded
    {
        get => Engine.Current.Preferences.GetInt("obb") != 0;
        set => Engine.Current.Preferences.SetInt("obb", value ? 1 : 0);
    }

    private sealed class Known(string url) : GetObbAssetUrlCommand
    {
        public override string ObbAssetUrl => url;

        /// <summary>
        /// Ends without a step, because the address is known from the start.
        /// </summary>
        protected override IEnumerator execute()
        {
            yield break;
        }
    }
}
